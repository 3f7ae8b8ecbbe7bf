import { addToPhone } from '../phone/phone.web';
import { buildRecord } from './buildRecord';
import type { Device } from './device.types';

let inBackground = false;

export const device: Device = {
  getAllConfig: async () => ({
    ...buildRecord,
    osVersion: '14',
    osName: 'android',
    brand: 'Browser',
    model: 'Chromium',
  }),
  moveToBackground() {
    inBackground = true;
  },
  async captureScreen() {
    // What stands in a frame cannot be drawn: the picture would have a hole there.
    if (document.querySelector('iframe')) return '';
    const { captureScreen } = await import('react-native-view-shot');
    return captureScreen({ format: 'jpg', quality: 0.8, result: 'data-uri' });
  },
};

document.addEventListener('visibilitychange', () => {
  if (document.visibilityState === 'visible') inBackground = false;
});
addToPhone({ isInBackground: () => inBackground });
