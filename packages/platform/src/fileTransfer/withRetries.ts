import { abortable } from '../files/abortable';

type Options = {
  /** One retry after each pause. */
  pausesMs: readonly number[];
  /** Whether a retry can help. Default: always. */
  isTransient?: (error: unknown) => boolean;
  signal?: AbortSignal;
};

export async function withRetries<Result>(
  attempt: () => Promise<Result>,
  { pausesMs, isTransient = () => true, signal }: Options,
) {
  for (const pauseMs of pausesMs) {
    try {
      return await attempt();
    } catch (error) {
      if (!isTransient(error)) throw error;
    }
    await abortable(() => new Promise((resolve) => setTimeout(resolve, pauseMs)), signal);
  }
  return attempt();
}
