import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';
import { useEffect, useId } from 'react';

/**
 * A phone that nobody touches turns its screen off, and the app stops. Not while something runs that the user awaits.
 */
export function useKeepScreenOn(isNeeded: boolean) {
  const id = useId();
  useEffect(() => {
    if (!isNeeded) return;
    // A browser may refuse. The page works all the same.
    const lock = activateKeepAwakeAsync(id).catch(() => {});
    return () => void lock.then(() => deactivateKeepAwake(id)).catch(() => {});
  }, [id, isNeeded]);
}
