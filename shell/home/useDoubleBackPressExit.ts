import { useFocusEffect } from 'expo-router';
import { usePageBack } from 'native-features/src/core/navigation/usePageBack';
import { showToast } from 'native-features/src/core/toast';
import { device } from 'platform/src/device/device';
import { useCallback, useRef } from 'react';

const INTERVAL_MS = 2000;

/**
 * The back key leaves the app only when it is pressed twice. What the page itself can take back goes first: `goBack`
 * does so and tells whether there was something.
 */
export function useDoubleBackPressExit(goBack?: () => boolean) {
  const firstPress = useRef(0);

  function press() {
    const now = Date.now();
    if (goBack?.()) firstPress.current = 0;
    else if (now - firstPress.current < INTERVAL_MS) device.moveToBackground();
    else {
      showToast('再按一次退出应用');
      firstPress.current = now;
    }
  }
  usePageBack(true, press, { canSwipe: true });
  useFocusEffect(
    useCallback(() => {
      // Whoever was on another page meanwhile starts over.
      firstPress.current = 0;
    }, []),
  );
  return press;
}
