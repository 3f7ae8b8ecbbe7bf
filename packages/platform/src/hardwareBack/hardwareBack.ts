import { BackHandler } from 'react-native';
import type { HardwareBack } from './hardwareBack.types';

let subscription: { remove: () => void } | undefined;

export const hardwareBack: HardwareBack = {
  listen(findBack) {
    // The phone asks its newest listener first, and the navigator has one as well.
    subscription?.remove();
    subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      const goBack = findBack();
      goBack?.();
      return goBack !== undefined;
    });
  },
};
