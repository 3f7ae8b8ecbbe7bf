import { openFile } from '../files/privateFiles.web';
import { addToPhone } from '../phone/phone.web';
import type { Sharing } from './sharing.types';

const shared: Record<string, unknown>[] = [];

const note = async (what: Record<string, unknown>) => {
  shared.push(what);
  return { code: '200' };
};

/** A browser has no chats: what was shared is kept on `window.phone`. Files are downloaded. */
export const sharing: Sharing = {
  uploadPrivacyPermissionStatus: () => {},
  configShare: () => {},
  registPlatforms: () => {},
  share: (platform, content) => note({ ...content, platform }),
  async shareFile(path) {
    const file = await openFile(path);
    const link = document.createElement('a');
    link.href = URL.createObjectURL(file);
    link.download = file.name;
    link.click();
    URL.revokeObjectURL(link.href);
  },
  shareMiniProgram: (params) => note({ ...params, miniProgram: 'share' }),
  launchMiniProgram: (params) => note({ ...params, miniProgram: 'launch' }),
};

addToPhone({ shared });
