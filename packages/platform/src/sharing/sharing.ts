import { Linking, Share } from 'react-native';
import type { Sharing } from './sharing.types';

const NO_WECHAT = { code: '-3' };

// Mini programs open only through the maker's share module, which this build does not carry.
const openWechat = async () => {
  if (!(await Linking.canOpenURL('weixin://'))) return NO_WECHAT;
  await Linking.openURL('weixin://');
  return { code: '200' };
};

/** Sharing goes through the system's own share sheet, which offers the user's chats. */
export const sharing: Sharing = {
  uploadPrivacyPermissionStatus: () => {},
  configShare: () => {},
  registPlatforms: () => {},
  async share(_platform, { title, text, url, imagePath }) {
    const address = imagePath || url;
    const result = await Share.share({ title, message: [text, url].filter(Boolean).join('\n'), url: address });
    return { code: result.action === Share.sharedAction ? '200' : '-1' };
  },
  shareMiniProgram: openWechat,
  launchMiniProgram: openWechat,
};
