import { BackHandler } from 'react-native';
import type { HardwareBack } from './hardwareBack.types';

let subscription: { remove: () => void } | undefined;

export const hardwareBack: HardwareBack = {
  listen(getBackHandler) {
    // Subscribes again each time, as the newest listener comes first, and the router also adds one.
    subscription?.remove();
    subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      const handleBack = getBackHandler();
      handleBack?.();
      return handleBack !== undefined;
    });
  },
};
