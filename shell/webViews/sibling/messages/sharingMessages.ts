import { ShareSDKContentType, ShareSDKPlatformType } from 'native-features/src/core/shareCodes';
import { showToast } from 'native-features/src/core/toast';
import { isRecord } from 'native-features/src/core/utils/records';
import { type Infer, read, record, text, withDefault } from 'native-features/src/core/utils/schema';
import { toBase64Image } from 'native-features/src/page-bridge/base64Image';
import { files } from 'platform/src/files/files';
import { sharing } from 'platform/src/sharing/sharing';
import { toWebUrl } from 'platform/src/webView/webUrl';
import { Linking } from 'react-native';
import type { MessageContext, MessageHandlers } from './messages.types';

const WECHAT_MISSING = '-3';
const sharedContent = record({
  title: withDefault(text, ''),
  text: withDefault(text, ''),
  url: withDefault(text, ''),
  imagePath: withDefault(text, ''),
});

/** Accepts a URL or a data URI. A path could point to one of the phone's own files. */
async function saveSharedImage(image: string) {
  const path = `${files.cacheDirectory}/share_${Date.now()}.png`;
  const url = toWebUrl(image);
  if (url) await files.download(url, path);
  else if (image.startsWith('data:image/')) await files.writeBase64(path, toBase64Image(image));
  else throw new Error('A shared image must be a URL or a data URI');
  return path;
}

async function share(platform: number, type: string, content: Infer<typeof sharedContent>) {
  const result = await sharing.share(platform, {
    ...content,
    imagePath: content.imagePath && (await saveSharedImage(content.imagePath)),
    type,
  });
  // The code is a number on some phones, and a text on others.
  if (Number(result.code) !== 200) throw new Error(`Sharing failed with code ${result.code}`);
}

const createShareHandler =
  (platform: number, type: string) =>
  async (message: unknown, { respond }: MessageContext) => {
    const content = read(sharedContent, message);
    if (!content) return;
    if (!(await Linking.canOpenURL('weixin://'))) return showToast('请先安装微信！');
    try {
      await share(platform, type, content);
      respond('NOTIFICATION_WX_SHARE', 'true');
      showToast('分享成功');
    } catch {
      showToast('分享失败');
    }
  };

const createMiniProgramHandler = (open: typeof sharing.shareMiniProgram) => async (program: unknown) => {
  if (isRecord(program) && (await open(program)).code === WECHAT_MISSING) showToast('请先安装微信');
};

const { Image, WebPage } = ShareSDKContentType;
const { WechatSession, WechatTimeline } = ShareSDKPlatformType;

export const sharingMessages: MessageHandlers = {
  SHARE_WECHAT: createShareHandler(WechatSession, Image),
  SHARE_WECHAT_MOMENTS: createShareHandler(WechatTimeline, Image),
  SHARE_Link: createShareHandler(WechatSession, WebPage),
  SHARE_MINI_PROGRAM: createMiniProgramHandler(sharing.shareMiniProgram),
  LAUNCH_MINI_PROGRAM: createMiniProgramHandler(sharing.launchMiniProgram),
};
