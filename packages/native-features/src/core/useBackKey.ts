import { useFocusEffect } from 'expo-router';
import { hardwareBack } from 'platform/src/hardwareBack/hardwareBack';
import { useCallback, useEffectEvent, useLayoutEffect } from 'react';

/** Takes the hardware back key while active. Of several takers the one that became active last gets it. */
export function useBackKey(isActive: boolean, onBack: () => void) {
  const goBack = useEffectEvent(onBack);
  // Before the screen is drawn: a quick press must not slip through to the page.
  useLayoutEffect(() => {
    if (!isActive) return;
    return hardwareBack.addListener(() => {
      goBack();
      return true;
    });
  }, [isActive]);
}

/** Takes the back key for a whole screen while that is in front. */
export function useScreenBackKey(onBack: () => void) {
  const goBack = useEffectEvent(onBack);
  useFocusEffect(
    useCallback(
      () =>
        hardwareBack.addListener(() => {
          goBack();
          return true;
        }),
      [],
    ),
  );
}
