import { getRefusal, isSignedOut } from '../core/requests/failures';
import { CreationStop } from './creationEnd';

/** A slow service may show a moment later what it has done. */
const PAUSES_MS = [0, 2000, 2000, 2000, 2000];

/** The service may have done what it was asked, though nobody has heard of it. */
export const isUnanswered = (error: unknown) =>
  getRefusal(error) === undefined && !isSignedOut(error) && !(error instanceof CreationStop);

/**
 * Looks after each pause whether the service shows what it was asked for. `find` gives nothing as long as it doesn't.
 * Rejects when nobody knows.
 */
export async function findOut<Found>(
  find: () => Promise<Found | undefined>,
  [first = 0, ...later]: readonly number[] = PAUSES_MS,
): Promise<Found | undefined> {
  await new Promise((resolve) => setTimeout(resolve, first));
  const found = await find().catch((error: unknown) => {
    if (later.length === 0 || isSignedOut(error)) throw error;
  });
  return found || later.length === 0 ? found || undefined : findOut(find, later);
}
