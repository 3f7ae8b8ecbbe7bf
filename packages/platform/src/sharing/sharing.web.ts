import { openFile } from '../files/privateFiles.web';
import { addToPhone } from '../phone/phone.web';
import type { Sharing } from './sharing.types';

const shared: Record<string, unknown>[] = [];

const record = async (content: Record<string, unknown>) => {
  shared.push(content);
  return { code: '200' };
};

/** Browsers have no chats, so this only records what is shared, in `window.phone`. Files are downloaded. */
export const sharing: Sharing = {
  uploadPrivacyPermissionStatus: () => {},
  configShare: () => {},
  registPlatforms: () => {},
  share: (platform, content) => record({ ...content, platform }),
  async shareFile(path) {
    const file = await openFile(path);
    const link = document.createElement('a');
    link.href = URL.createObjectURL(file);
    link.download = file.name;
    link.click();
    URL.revokeObjectURL(link.href);
  },
  shareMiniProgram: (params) => record({ ...params, miniProgram: 'share' }),
  launchMiniProgram: (params) => record({ ...params, miniProgram: 'launch' }),
};

addToPhone({ shared });
