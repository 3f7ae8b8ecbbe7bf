import { addToPhone } from '../phone/phone.web';
import { buildInfo } from './buildInfo';
import type { Device } from './device.types';

let isInBackground = false;

export const device: Device = {
  getAllConfig: async () => ({
    ...buildInfo,
    osVersion: '14',
    osName: 'android',
    brand: 'Browser',
    model: 'Chromium',
  }),
  moveToBackground() {
    isInBackground = true;
  },
  // The app only covers web pages with screenshots, and browsers can't capture the frame of a web page.
  captureScreen: async () => '',
};

document.addEventListener('visibilitychange', () => {
  if (document.visibilityState === 'visible') isInBackground = false;
});
addToPhone({ isInBackground: () => isInBackground });
