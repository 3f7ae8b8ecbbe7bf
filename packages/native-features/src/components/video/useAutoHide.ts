import { useEffect, useEffectEvent } from 'react';

const HIDE_DELAY_MS = 3000;

/** Calls `hide` when `isActive` has been true for some time. */
export function useAutoHide(isActive: boolean, hide: () => void) {
  const hideLatest = useEffectEvent(hide);
  useEffect(() => {
    if (!isActive) return;
    const timer = setTimeout(() => hideLatest(), HIDE_DELAY_MS);
    return () => clearTimeout(timer);
  }, [isActive]);
}
