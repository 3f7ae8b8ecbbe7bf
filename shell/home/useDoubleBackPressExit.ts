import { useFocusEffect } from 'expo-router';
import { usePageBack } from 'native-features/src/core/navigation/usePageBack';
import { showToast } from 'native-features/src/core/toast';
import { device } from 'platform/src/device/device';
import { useCallback, useRef } from 'react';

const DOUBLE_PRESS_MS = 2000;

/**
 * Leaves the app when the back key is pressed twice. `goBack` returns true if the page has gone back itself, so that
 * the press doesn't count.
 */
export function useDoubleBackPressExit(goBack?: () => boolean) {
  const firstPressAt = useRef(0);

  function handleBack() {
    const now = Date.now();
    if (goBack?.()) firstPressAt.current = 0;
    else if (now - firstPressAt.current < DOUBLE_PRESS_MS) device.moveToBackground();
    else {
      showToast('再按一次退出应用');
      firstPressAt.current = now;
    }
  }
  usePageBack(true, handleBack, { canSwipe: true });
  useFocusEffect(
    useCallback(() => {
      // A press before a visit to another page doesn't count.
      firstPressAt.current = 0;
    }, []),
  );
  return handleBack;
}
