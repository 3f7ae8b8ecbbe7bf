import { addToPhone } from '../phone/phone.web';
import type { Sharing } from './sharing.types';

const shared: Record<string, unknown>[] = [];

const note = async (what: Record<string, unknown>) => {
  shared.push(what);
  return { code: '200' };
};

/** A browser has no chats: what was shared is kept on `window.phone`. */
export const sharing: Sharing = {
  uploadPrivacyPermissionStatus: () => {},
  configShare: () => {},
  registPlatforms: () => {},
  share: (platform, content) => note({ ...content, platform }),
  shareMiniProgram: (params) => note({ ...params, miniProgram: 'share' }),
  launchMiniProgram: (params) => note({ ...params, miniProgram: 'launch' }),
};

addToPhone({ shared });
