import { abortable } from './abortable';

const TICK_MS = 10_000;
const QUIET_MS = 30_000;

type Transfer<Result> = (watch: { signal: AbortSignal; onMove: () => void }) => Promise<Result>;

/** `quietMs`: how long a transfer may move nothing before it counts as dead. */
type Limits = { caller?: AbortSignal; quietMs?: number };

/**
 * Ends a transfer that has died, or that its caller cancels. An iPhone would wait for a better connection for days. Only
 * the time in which the app runs counts: a phone goes on with the transfer while it sleeps.
 */
export async function withStallTimeout<Result>(
  transfer: Transfer<Result>,
  { caller, quietMs = QUIET_MS }: Limits = {},
) {
  const attempt = new AbortController();
  const { signal } = attempt;
  const stop = () => attempt.abort();
  let leftMs = quietMs;
  const onMove = () => {
    leftMs = quietMs;
  };
  const clock = setInterval(() => {
    leftMs -= TICK_MS;
    if (leftMs <= 0) stop();
  }, TICK_MS);
  caller?.addEventListener('abort', stop);
  if (caller?.aborted) stop();
  try {
    return await abortable(() => transfer({ signal, onMove }), signal);
  } catch (error) {
    throw signal.aborted && !caller?.aborted ? new Error('Nothing more came: timeout') : error;
  } finally {
    clearInterval(clock);
    caller?.removeEventListener('abort', stop);
  }
}
