import { getRefusal, isSignedOut } from '../core/requests/failures';
import { CreationStop } from '../creation/creationEnd';

/** So long a slow service may take until it begins. */
const PATIENCE_MS = 8000;
const PAUSE_MS = 2000;

/** The service may have done what it was asked, though nobody has heard of it. */
export const isUnanswered = (error: unknown) =>
  getRefusal(error) === undefined && !isSignedOut(error) && !(error instanceof CreationStop);

/**
 * Looks until a comic shows that the service has begun with what it was asked, which may be a moment after its answer.
 * `find` gives nothing as long as it doesn't. Rejects when nobody knows.
 */
export async function findOut<Found>(find: () => Promise<Found | undefined>): Promise<Found | undefined> {
  const end = Date.now() + PATIENCE_MS;
  while (true) {
    const isLast = Date.now() >= end;
    const found = await find().catch((error: unknown) => {
      if (isLast || isSignedOut(error)) throw error;
    });
    if (found || isLast) return found || undefined;
    await new Promise((resolve) => setTimeout(resolve, PAUSE_MS));
  }
}
