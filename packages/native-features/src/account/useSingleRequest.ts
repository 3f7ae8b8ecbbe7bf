import { useEffect, useRef, useState } from 'react';
import { showToast } from '../components/toast';

type Work = (isPageOpen: () => boolean) => Promise<unknown> | undefined;

/**
 * Does one thing at a time for a page: what is asked for meanwhile is ignored. A failure shows its reason, or the
 * given text, while the page is open.
 */
export function useSingleRequest(failureText: string) {
  const [isBusy, setBusy] = useState(false);
  const isRunning = useRef(false);
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);

  async function run(work: Work, onFailed?: () => void) {
    if (isRunning.current) return;
    isRunning.current = true;
    setBusy(true);
    try {
      await work(() => isOpen.current);
    } catch (error) {
      if (!isOpen.current) return;
      showToast((error instanceof Error && error.message) || failureText);
      onFailed?.();
    } finally {
      isRunning.current = false;
      setBusy(false);
    }
  }

  return { isBusy, run };
}
