import { abortable } from './abortable';

const TICK_MS = 10_000;
const STALL_MS = 30_000;

type Transfer<Result> = (attempt: { signal: AbortSignal; onActivity: () => void }) => Promise<Result>;

/** `stallMs`: how long the transfer may go without `onActivity`. */
type Options = { callerSignal?: AbortSignal; stallMs?: number };

/**
 * Aborts a transfer that has stalled, or that its caller cancels. An iPhone would wait for a better connection for days.
 * Only counts the time in which the app runs, as the system continues transfers while the app is suspended.
 */
export async function withStallTimeout<Result>(
  transfer: Transfer<Result>,
  { callerSignal, stallMs = STALL_MS }: Options = {},
) {
  const abortController = new AbortController();
  const { signal } = abortController;
  const abort = () => abortController.abort();
  let remainingMs = stallMs;
  const onActivity = () => {
    remainingMs = stallMs;
  };
  const timer = setInterval(() => {
    remainingMs -= TICK_MS;
    if (remainingMs <= 0) abort();
  }, TICK_MS);
  callerSignal?.addEventListener('abort', abort);
  if (callerSignal?.aborted) abort();
  try {
    return await abortable(() => transfer({ signal, onActivity }), signal);
  } catch (error) {
    throw signal.aborted && !callerSignal?.aborted ? new Error('The transfer has stalled: timeout') : error;
  } finally {
    clearInterval(timer);
    callerSignal?.removeEventListener('abort', abort);
  }
}
