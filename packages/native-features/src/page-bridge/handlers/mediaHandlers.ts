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
import { saveBase64Image, toBase64Image } from '../base64Image';
import { ImagePickerStore, type PickedMediaTypes } from '../ImagePickerStore';
import { downloadFiles } from './downloadFiles';
import { failed, rejected, succeeded } from './responses';

const DEFAULT_COUNT = 9;
const FILE_NAME = 'bridge_image';

async function saveImageToAlbum({ base64 }: Record<string, unknown>) {
  const image = toBase64Image(base64);
  if (!image) return rejected({ reason: 'invalid_params' });
  if (!(await requestMediaWritePermission())) return rejected({ reason: 'permission_denied' });
  try {
    await saveBase64Image(image, FILE_NAME);
    return succeeded();
  } catch (error) {
    if (error instanceof AlbumAccessDenied) return rejected({ reason: 'permission_denied' });
    return failed({ reason: 'save_failed' });
  }
}

async function shareImageToWechat({ base64, title, text: description }: Record<string, unknown>) {
  try {
    if (!(await Linking.canOpenURL('weixin://'))) return rejected({ reason: 'wechat_not_installed' });
    const image = toBase64Image(base64);
    if (!image) return rejected({ reason: 'invalid_params' });
    // Not removed afterwards, as WeChat reads the file after its response.
    const imagePath = `${files.cacheDirectory}/${FILE_NAME}_${Date.now()}.png`;
    await files.writeBase64(imagePath, image);
    const { code } = await sharing.share(ShareSDKPlatformType.WechatSession, {
      title: read(text, title) ?? '',
      text: read(text, description) ?? '',
      url: '',
      imagePath,
      type: ShareSDKContentType.Image,
    });
    if (Number(code) === 200) return succeeded();
  } catch (error) {
    console.warn('An image could not be shared', error);
  }
  return failed({ reason: 'share_failed' });
}

const toMediaTypes = (value: unknown): PickedMediaTypes => (value === 'images' || value === 'videos' ? value : 'all');
const SYSTEM_KINDS = { images: 'image', videos: 'video', all: 'any' } as const;

function pickMany(maxCount: unknown, mediaTypes: PickedMediaTypes) {
  const count = Number.isInteger(maxCount) && Number(maxCount) > 0 ? Number(maxCount) : DEFAULT_COUNT;
  const result = ImagePickerStore.getState().request(count, mediaTypes);
  router.push({ pathname: '/image-picker' });
  return result;
}

async function pickOne(mediaTypes: PickedMediaTypes, allowsEditing: boolean) {
  const crop = allowsEditing ? 'free' : undefined;
  const assets = await systemPicker.pick({ kind: SYSTEM_KINDS[mediaTypes], crop });
  return assets.length > 0 ? { canceled: false, assets } : { canceled: true };
}

async function openGallery(options: Record<string, unknown>) {
  const mediaTypes = toMediaTypes(options.mediaTypes);
  try {
    const access = await gallery.requestAccess(mediaTypes === 'videos' ? 'video' : 'image');
    if (access !== 'granted' && access !== 'limited') return rejected({ canceled: true });
    return succeeded(
      await (options.allowsMultipleSelection === true
        ? pickMany(options.maxCount, mediaTypes)
        : pickOne(mediaTypes, options.allowsEditing === true)),
    );
  } catch (error) {
    console.warn('A web page could not open the gallery', error);
    return failed({ canceled: true });
  }
}

/** Requests for images, videos and files. Web pages get no access to the phone's other files. */
export const mediaHandlers: BridgeHandlers = {
  jsx_saveImageToAlbum: saveImageToAlbum,
  jsx_shareImageToWechat: shareImageToWechat,
  jsx_OpenGallery: openGallery,
  jsx_downloadFile: async ({ urls, type }) =>
    Array.isArray(urls) && urls.length > 0
      ? succeeded(await downloadFiles(urls, type))
      : rejected({ success: 0, failed: 0, results: [] }),
};
