import { files } from 'platform/src/files/files';
import { AlbumAccessDenied } from 'platform/src/gallery/albumAccessDenied';
import { gallery } from 'platform/src/gallery/gallery';
import { sharing } from 'platform/src/sharing/sharing';
import { Linking } from 'react-native';
import { router } from '../../core/navigation/openPage';
import { ShareSDKContentType, ShareSDKPlatformType } from '../../core/shareCodes';
import { read, text } from '../../core/utils/schema';
import { requestMediaWritePermission } from '../../media/permission/mediaPermissions';
import { systemPicker } from '../../media/systemPicker';
import type { BridgeHandlers } from '../BridgedWebView';
import { ImagePickerStore, type PickedMediaTypes } from '../ImagePickerStore';
import { savePicture, toPicture } from '../pagePicture';
import { done, failed, refused } from './answers';
import { downloadFiles } from './downloadFiles';

const DEFAULT_COUNT = 9;
const FILE_NAME = 'bridge_image';

async function saveImageToAlbum({ base64 }: Record<string, unknown>) {
  const picture = toPicture(base64);
  if (!picture) return refused({ reason: 'invalid_params' });
  if (!(await requestMediaWritePermission())) return refused({ reason: 'permission_denied' });
  try {
    await savePicture(picture, FILE_NAME);
    return done();
  } catch (error) {
    if (error instanceof AlbumAccessDenied) return refused({ reason: 'permission_denied' });
    return failed({ reason: 'save_failed' });
  }
}

async function shareImageToWechat({ base64, title, text: words }: Record<string, unknown>) {
  try {
    if (!(await Linking.canOpenURL('weixin://'))) return refused({ reason: 'wechat_not_installed' });
    const picture = toPicture(base64);
    if (!picture) return refused({ reason: 'invalid_params' });
    // WeChat reads the file after the answer has come, so it stays.
    const imagePath = `${files.cacheDirectory}/${FILE_NAME}_${Date.now()}.png`;
    await files.writeBase64(imagePath, picture);
    const { code } = await sharing.share(ShareSDKPlatformType.WechatSession, {
      title: read(text, title) ?? '',
      text: read(text, words) ?? '',
      url: '',
      imagePath,
      type: ShareSDKContentType.Image,
    });
    if (Number(code) === 200) return done();
  } catch (error) {
    console.warn('A picture was not shared', error);
  }
  return failed({ reason: 'share_failed' });
}

const toMediaTypes = (value: unknown): PickedMediaTypes => (value === 'images' || value === 'videos' ? value : 'all');
const SYSTEM_KINDS = { images: 'image', videos: 'video', all: 'any' } as const;

function pickMany(maxCount: unknown, mediaTypes: PickedMediaTypes) {
  const count = Number.isInteger(maxCount) && Number(maxCount) > 0 ? Number(maxCount) : DEFAULT_COUNT;
  const choice = ImagePickerStore.getState().request(count, mediaTypes);
  router.push({ pathname: '/image-picker' });
  return choice;
}

async function pickOne(mediaTypes: PickedMediaTypes, allowsEditing: boolean) {
  const crop = allowsEditing ? 'free' : undefined;
  const assets = await systemPicker.pick({ kind: SYSTEM_KINDS[mediaTypes], crop });
  return assets.length > 0 ? { canceled: false, assets } : { canceled: true };
}

async function openGallery(wish: Record<string, unknown>) {
  const mediaTypes = toMediaTypes(wish.mediaTypes);
  try {
    const access = await gallery.requestAccess(mediaTypes === 'videos' ? 'video' : 'image');
    if (access !== 'granted' && access !== 'limited') return refused({ canceled: true });
    return done(
      await (wish.allowsMultipleSelection === true
        ? pickMany(wish.maxCount, mediaTypes)
        : pickOne(mediaTypes, wish.allowsEditing === true)),
    );
  } catch (error) {
    console.warn('A web page got nothing from the gallery', error);
    return failed({ canceled: true });
  }
}

/** What pages may do with pictures, videos and files. They never see the phone's own files. */
export const mediaHandlers: BridgeHandlers = {
  jsx_saveImageToAlbum: saveImageToAlbum,
  jsx_shareImageToWechat: shareImageToWechat,
  jsx_OpenGallery: openGallery,
  jsx_downloadFile: async ({ urls, type }) =>
    Array.isArray(urls) && urls.length > 0
      ? done(await downloadFiles(urls, type))
      : refused({ success: 0, failed: 0, results: [] }),
};
