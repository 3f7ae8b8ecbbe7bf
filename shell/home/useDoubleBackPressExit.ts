import { useFocusEffect } from 'expo-router';
import { showToast } from 'native-features/src/components/toast';
import { device } from 'platform/src/device/device';
import { hardwareBack } from 'platform/src/hardwareBack/hardwareBack';
import { useCallback, useRef } from 'react';

const INTERVAL_MS = 2000;

/**
 * The back key leaves the app only when it is pressed twice. What the page itself can take back goes first: `goBack`
 * does so and tells whether there was something. Keep that function the same between two renders.
 */
export function useDoubleBackPressExit(goBack?: () => boolean) {
  const firstPress = useRef(0);

  const press = useCallback(() => {
    const now = Date.now();
    if (goBack?.()) firstPress.current = 0;
    else if (now - firstPress.current < INTERVAL_MS) device.moveToBackground();
    else {
      showToast('再按一次退出应用');
      firstPress.current = now;
    }
    return true;
  }, [goBack]);

  useFocusEffect(
    useCallback(() => {
      // Whoever was on another page meanwhile starts over.
      firstPress.current = 0;
      return hardwareBack.addListener(press);
    }, [press]),
  );
  return press;
}
