import { useRef, useState } from 'react';
import { showToast } from '../core/toast';
import { useVisit } from '../core/useVisit';

type Work = (signal: AbortSignal) => Promise<unknown> | undefined;

/**
 * Does one thing at a time for a page: what is asked for meanwhile is ignored. A failure shows its reason, or the
 * given text, while the page is open.
 */
export function useSingleRequest(failureText: string) {
  const [isBusy, setBusy] = useState(false);
  const isRunning = useRef(false);
  const visit = useVisit();

  async function run(work: Work, onFailed?: () => void) {
    const signal = visit.current;
    if (!signal || isRunning.current) return;
    isRunning.current = true;
    setBusy(true);
    try {
      await work(signal);
    } catch (error) {
      if (signal.aborted) return;
      showToast((error instanceof Error && error.message) || failureText);
      onFailed?.();
    } finally {
      isRunning.current = false;
      setBusy(false);
    }
  }

  return { isBusy, run };
}
