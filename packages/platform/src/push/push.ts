import { postToMaker } from '../makerService/makerService';
import { statistics } from '../statistics/statistics';

const send = async (operation: string, body: Record<string, unknown> = {}) => {
  const device = await statistics.uuidString();
  await postToMaker(`push/${operation}`, { ...body, device });
};

/** The maker's push messages. Errors are ignored, as the app registers again at its next start. */
export const push = {
  configureMessagePush: () => {
    send('register').catch(() => {});
  },
  setAlias: (sequence: number, alias: string) => {
    send('set-alias', { sequence, alias }).catch(() => {});
  },
  deleteAlias: (sequence: number, alias: string) => {
    send('delete-alias', { sequence, alias }).catch(() => {});
  },
  getRegistrationID: () => statistics.uuidString(),
};
