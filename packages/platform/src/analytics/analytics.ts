import { postToMaker } from '../makerService/makerService';

/** An external analytics service. The app only reports that it has started. */
export const analytics = {
  initWithAppkey: (appKey: string, second: string, channel: string) => {
    postToMaker('analytics/start', { appKey, second, channel }).catch(() => {});
  },
};
