import { ShareSDKContentType, ShareSDKPlatformType } from 'native-features/src/core/shareCodes';
import { showToast } from 'native-features/src/core/toast';
import { isRecord } from 'native-features/src/core/utils/records';
import { type Infer, read, record, text, withDefault } from 'native-features/src/core/utils/schema';
import { toPicture } from 'native-features/src/page-bridge/pagePicture';
import { files } from 'platform/src/files/files';
import { sharing } from 'platform/src/sharing/sharing';
import { toWebAddress } from 'platform/src/webView/webAddress';
import { Linking } from 'react-native';
import type { MessageContext, MessageHandlers } from './messages.types';

const NO_WECHAT = '-3';
const sharedContent = record({
  title: withDefault(text, ''),
  text: withDefault(text, ''),
  url: withDefault(text, ''),
  imagePath: withDefault(text, ''),
});

/** A page gives a picture by its web address or with its content. A path would name one of the phone's own files. */
async function fetchPicture(picture: string) {
  const path = `${files.cacheDirectory}/share_${Date.now()}.png`;
  const address = toWebAddress(picture);
  if (address) await files.download(address, path);
  else if (picture.startsWith('data:image/')) await files.writeBase64(path, toPicture(picture));
  else throw new Error('This is no picture of a page');
  return path;
}

async function share(platform: number, type: string, content: Infer<typeof sharedContent>) {
  const answer = await sharing.share(platform, {
    ...content,
    imagePath: content.imagePath && (await fetchPicture(content.imagePath)),
    type,
  });
  // Some phones give a number.
  if (Number(answer.code) !== 200) throw new Error(`Sharing ended with ${answer.code}`);
}

const shareTo =
  (platform: number, type: string) =>
  async (message: unknown, { answer }: MessageContext) => {
    const content = read(sharedContent, message);
    if (!content) return;
    if (!(await Linking.canOpenURL('weixin://'))) return showToast('请先安装微信！');
    try {
      await share(platform, type, content);
      answer('NOTIFICATION_WX_SHARE', 'true');
      showToast('分享成功');
    } catch {
      showToast('分享失败');
    }
  };

const withMiniProgram = (open: typeof sharing.shareMiniProgram) => async (program: unknown) => {
  if (isRecord(program) && (await open(program)).code === NO_WECHAT) showToast('请先安装微信');
};

const { Image, WebPage } = ShareSDKContentType;
const { WechatSession, WechatTimeline } = ShareSDKPlatformType;

export const sharingMessages: MessageHandlers = {
  SHARE_WECHAT: shareTo(WechatSession, Image),
  SHARE_WECHAT_MOMENTS: shareTo(WechatTimeline, Image),
  SHARE_Link: shareTo(WechatSession, WebPage),
  SHARE_MINI_PROGRAM: withMiniProgram(sharing.shareMiniProgram),
  LAUNCH_MINI_PROGRAM: withMiniProgram(sharing.launchMiniProgram),
};
