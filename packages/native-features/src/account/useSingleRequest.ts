import { useRef, useState } from 'react';
import { useAbortSignal } from '../core/navigation/useAbortSignal';
import { endSession, getServiceMessage, isSignedOut } from '../core/requests/errors';
import { session } from '../core/requests/session';
import { showToast } from '../core/toast';

/** Only a refusal says that what was sent is wrong. Without an answer, or a login, nobody knows. */
export type Failure = 'refused' | 'unanswered';
type Work = (signal: AbortSignal) => Promise<unknown> | undefined;

/**
 * Does one thing at a time for a page: what is asked for meanwhile is ignored. A failure shows its reason, or the
 * given text, while the page is open.
 */
export function useSingleRequest(failureText: string) {
  const [isBusy, setBusy] = useState(false);
  const isRunning = useRef(false);
  const visit = useAbortSignal();

  async function run(work: Work, onFailed?: (failure: Failure) => void) {
    const signal = visit.current;
    if (!signal || isRunning.current) return;
    isRunning.current = true;
    setBusy(true);
    try {
      await work(signal);
    } catch (error) {
      if (signal.aborted) return;
      if (isSignedOut(error) && session.getTicket()) endSession(session.getTicket());
      else showToast((error instanceof Error && error.message) || failureText);
      onFailed?.(getServiceMessage(error) === undefined || isSignedOut(error) ? 'unanswered' : 'refused');
    } finally {
      isRunning.current = false;
      setBusy(false);
    }
  }

  return { isBusy, run };
}
