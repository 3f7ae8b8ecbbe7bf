import { session } from './session';

// The service adds a new task, voice or digital human to its lists only some seconds after its creation. Lists in which the user
// waits for the item look for it until they contain it.

/** After this time a list without the item is complete: it shows another category, or the item was deleted. */
const MAX_WAIT_MS = 30_000;
/** A form creates at most ten tasks at once. */
const MAX_ITEMS = 20;

type NewItem = {
  id: string;
  list: unknown;
  userKey: unknown;
  /** Lists that are loaded later are complete. In milliseconds. */
  listedAt: number;
};
let newItems: NewItem[] = [];

/** Returns until when lists that lack the item have to look for it. */
export function saveNewItem(list: string, id: string) {
  const listedAt = Date.now() + MAX_WAIT_MS;
  newItems = [{ id, list, userKey: session.getUserKey(), listedAt }, ...newItems].slice(0, MAX_ITEMS);
  return listedAt;
}

/**
 * Call it when the first page of a list has loaded. Returns until when the list has to look for new items, in milliseconds.
 * Undefined if it contains them all, or if another list has shown that the service has added them by now.
 */
export function checkForNewItems(list: unknown, ids: readonly unknown[], now = Date.now()) {
  const ownItems = newItems.filter((newItem) => newItem.list === list && newItem.userKey === session.getUserKey());
  const missing = ownItems.filter(({ id }) => !ids.includes(id));
  for (const newItem of ownItems) if (!missing.includes(newItem)) newItem.listedAt = Math.min(newItem.listedAt, now);
  const listedAt = Math.max(0, ...missing.map((newItem) => newItem.listedAt));
  return listedAt > now ? listedAt : undefined;
}
