import { router } from 'expo-router';
import { device } from '../device/device';
import { addToPhone } from '../phone/phone.web';
import type { BackListener, HardwareBack } from './hardwareBack.types';

const listeners: BackListener[] = [];

export const hardwareBack: HardwareBack = {
  addListener(listener) {
    listeners.push(listener);
    return () => {
      const index = listeners.lastIndexOf(listener);
      if (index >= 0) listeners.splice(index, 1);
    };
  },
};

// What no listener wants goes to the navigator, and from its first screen to the system, as on a phone.
function pressBack() {
  if ([...listeners].reverse().some((listener) => listener())) return;
  if (router.canGoBack()) router.back();
  else device.moveToBackground();
}

addToPhone({ pressBack });
