import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';
import { useEffect, useId } from 'react';

/** Keeps the screen on, as the system suspends the app when it turns off. */
export function useKeepScreenOn(isNeeded: boolean) {
  const id = useId();
  useEffect(() => {
    if (!isNeeded) return;
    // Browsers may reject the request. The page works without it.
    const lock = activateKeepAwakeAsync(id).catch(() => {});
    return () => void lock.then(() => deactivateKeepAwake(id)).catch(() => {});
  }, [id, isNeeded]);
}
