import { useFocusEffect } from 'expo-router';
import { showToast } from 'native-features/src/components/toast';
import { device } from 'platform/src/device/device';
import { hardwareBack } from 'platform/src/hardwareBack/hardwareBack';
import { useCallback } from 'react';

const INTERVAL_MS = 2000;

/**
 * The back key leaves the app only when it is pressed twice. An open sheet goes first: `hideVisibleSheet` closes it
 * and tells whether there was one. Keep that function the same between two renders.
 */
export function useDoubleBackPressExit(hideVisibleSheet?: () => boolean) {
  useFocusEffect(
    useCallback(() => {
      // Whoever was on another page meanwhile starts over.
      let firstPress = 0;

      return hardwareBack.addListener(() => {
        const now = Date.now();
        if (hideVisibleSheet?.()) firstPress = 0;
        else if (now - firstPress < INTERVAL_MS) device.moveToBackground();
        else {
          showToast('再按一次退出应用');
          firstPress = now;
        }
        return true;
      });
    }, [hideVisibleSheet]),
  );
}
