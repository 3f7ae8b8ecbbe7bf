import { useEffect, useEffectEvent } from 'react';

const HIDE_AFTER_MS = 3000;

/** Controls over a video leave by themselves once nothing has held them for a while. */
export function useAutoHide(isWaiting: boolean, hide: () => void) {
  const runOut = useEffectEvent(hide);
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setTimeout(() => runOut(), HIDE_AFTER_MS);
    return () => clearTimeout(timer);
  }, [isWaiting]);
}
