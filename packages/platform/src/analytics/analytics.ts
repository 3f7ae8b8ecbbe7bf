import { askMaker } from '../makerService/makerService';

/** The outside analytics service. The app only tells it that it started. */
export const analytics = {
  initWithAppkey: (appKey: string, second: string, channel: string) => {
    askMaker('analytics/start', { appKey, second, channel }).catch(() => {});
  },
};
