import { isPaused } from './tasks/taskProgress.ts';

/** Like in the real service, lists contain a new item only after this time. Its id can be used at once. */
const LISTING_DELAY_MS = 4000;

/** New task, voice or digital human → its creation time in milliseconds. */
const creationTimes = new WeakMap<object, number>();

export const delayListing = (item: object) => creationTimes.set(item, Date.now());

/**
 * Whether lists contain the item yet. Call it only for items that the list would show. While tests pause the tasks, only
 * the first call returns false, so that the result does not depend on the machine's speed.
 */
export function isListed(item: object) {
  const createdAt = creationTimes.get(item);
  if (createdAt === undefined) return true;
  const isWaiting = !isPaused(createdAt) && Date.now() - createdAt < LISTING_DELAY_MS;
  if (!isWaiting) creationTimes.delete(item);
  return !isWaiting && !isPaused(createdAt);
}
