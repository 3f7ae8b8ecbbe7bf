import { addToPhone } from '../phone/phone.web';
import { buildInfo } from './buildInfo';
import type { Device } from './device.types';

let inBackground = false;

export const device: Device = {
  getAllConfig: async () => ({
    ...buildInfo,
    osVersion: '14',
    osName: 'android',
    brand: 'Browser',
    model: 'Chromium',
  }),
  moveToBackground() {
    inBackground = true;
  },
  // It is asked for only to cover a web page, and what stands in a frame cannot be drawn.
  captureScreen: async () => '',
};

document.addEventListener('visibilitychange', () => {
  if (document.visibilityState === 'visible') inBackground = false;
});
addToPhone({ isInBackground: () => inBackground });
