import { session } from './session';

// The service adds a new task, voice or digital human to its lists only some seconds after its creation. Until then the
// app keeps reloading the lists that should contain the item.

/** A list that lacks the item for longer shows another category, or the item was deleted. */
const MAX_WAIT_MS = 30_000;
/** A form creates at most ten tasks at once. */
const MAX_ITEMS = 20;

type NewItem = {
  id: string;
  list: unknown;
  userKey: unknown;
  /** The time, in milliseconds, after which lists no longer look for the item. */
  listedAt: number;
};
let newItems: NewItem[] = [];

/** Returns the time, in milliseconds, until which lists look for the item. */
export function saveNewItem(list: string, id: string) {
  const listedAt = Date.now() + MAX_WAIT_MS;
  newItems = [{ id, list, userKey: session.getUserKey(), listedAt }, ...newItems].slice(0, MAX_ITEMS);
  return listedAt;
}

/**
 * Call it when the first page of a list has loaded. Returns the time, in milliseconds, until which the list has to look
 * for missing items. Undefined if it lacks none, or if another list already contains them.
 */
export function checkForNewItems(list: unknown, ids: readonly unknown[], now = Date.now()) {
  const ownItems = newItems.filter((newItem) => newItem.list === list && newItem.userKey === session.getUserKey());
  const missing = ownItems.filter(({ id }) => !ids.includes(id));
  for (const newItem of ownItems) if (!missing.includes(newItem)) newItem.listedAt = Math.min(newItem.listedAt, now);
  const listedAt = Math.max(0, ...missing.map((newItem) => newItem.listedAt));
  return listedAt > now ? listedAt : undefined;
}
