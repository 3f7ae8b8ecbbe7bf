import { AlbumAccessDenied } from 'platform/src/gallery/albumAccessDenied';

type SaveOptions<Item> = {
  save: (item: Item) => Promise<void>;
  /** Before each item. `done` counts those that are over, saved or not. */
  onStep?: (done: number, item: Item) => void;
  /** Aborted when the user leaves: what is on its way comes to its end, and nothing follows. */
  signal: AbortSignal;
};

/**
 * Puts many things into the phone's album, one after the other, so that memory holds one at a time. One that fails
 * keeps no other out. Gives those that did not get there.
 */
export async function saveInTurn<Item>(items: readonly Item[], { save, onStep, signal }: SaveOptions<Item>) {
  const failed: Item[] = [];
  for (const [done, item] of items.entries()) {
    if (signal.aborted) return { unsaved: [...failed, ...items.slice(done)] };
    onStep?.(done, item);
    try {
      await save(item);
    } catch (error) {
      // All others would be refused too.
      if (error instanceof AlbumAccessDenied) return { unsaved: [...failed, ...items.slice(done)], isRefused: true };
      console.warn('Something was not saved', error);
      failed.push(item);
    }
  }
  return { unsaved: failed };
}
