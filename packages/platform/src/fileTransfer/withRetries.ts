import { abortable } from '../files/abortable';

type Options = {
  pausesMs: readonly number[];
  /** Tells which failures may pass by themselves; all, unless given. */
  passes?: (error: unknown) => boolean;
  signal?: AbortSignal;
};

/** Tries once more after each pause. What the last attempt gives is the result. */
export async function withRetries<Result>(
  attempt: () => Promise<Result>,
  { pausesMs, passes = () => true, signal }: Options,
) {
  for (const pause of pausesMs) {
    try {
      return await attempt();
    } catch (error) {
      if (!passes(error)) throw error;
    }
    await abortable(() => new Promise((resolve) => setTimeout(resolve, pause)), signal);
  }
  return attempt();
}
