import { askMaker } from '../makerService/makerService';
import { statistics } from '../statistics/statistics';

const tell = async (operation: string, body: Record<string, unknown> = {}) => {
  const device = await statistics.uuidString();
  await askMaker(`push/${operation}`, { ...body, device });
};

/** The maker's push messages. A registration that fails is made good at the next start. */
export const push = {
  configureMessagePush: () => {
    tell('register').catch(() => {});
  },
  setAlias: (sequence: number, alias: string) => {
    tell('set-alias', { sequence, alias }).catch(() => {});
  },
  deleteAlias: (sequence: number, alias: string) => {
    tell('delete-alias', { sequence, alias }).catch(() => {});
  },
  getRegistrationID: () => statistics.uuidString(),
};
