import { useEffect, useEffectEvent, useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

function subscribe(onChange: () => void) {
  const subscription = AppState.addEventListener('change', onChange);
  return () => subscription.remove();
}
const isInFront = () => AppState.currentState !== 'background';

/**
 * Runs at once, and again when the interval has passed since the last run ended. It rests while it is not active or
 * the app is in the background. A run whose signal is aborted has nobody left to tell.
 */
export function usePolling(run: (signal: AbortSignal) => Promise<void>, intervalMs: number, isActive: boolean) {
  const isRunning = useSyncExternalStore(subscribe, isInFront) && isActive;
  const runNow = useEffectEvent(run);

  useEffect(() => {
    if (!isRunning) return;
    const visit = new AbortController();
    let timer: ReturnType<typeof setTimeout>;
    async function poll() {
      await runNow(visit.signal);
      if (!visit.signal.aborted) timer = setTimeout(poll, intervalMs);
    }
    void poll();
    return () => {
      visit.abort();
      clearTimeout(timer);
    };
  }, [isRunning, intervalMs]);
}
