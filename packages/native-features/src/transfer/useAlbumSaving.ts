import { AlbumAccessDenied } from 'platform/src/gallery/albumAccessDenied';
import { useState } from 'react';

type SaveOptions<Item> = {
  save: (item: Item) => Promise<unknown>;
  /** Before each item. `done` counts those that are over, saved or not. */
  onStep?: (step: { item: Item; done: number; total: number }) => void;
  /** Aborted when the user leaves: what is on its way comes to its end, and nothing follows. */
  signal: AbortSignal;
};

/** Puts things into the phone's album. Each gets there once as long as the page is open, however often it is saved. */
export function useAlbumSaving<Item>(getKey: (item: Item) => unknown = (item) => item) {
  const [saved, setSaved] = useState<readonly unknown[]>([]);
  const isSaved = (item: Item) => saved.includes(getKey(item));

  /** One after the other, so that memory holds one at a time. One that fails keeps no other out. */
  async function saveMissing(items: readonly Item[], { save, onStep, signal }: SaveOptions<Item>) {
    const missing = items.filter((item) => !isSaved(item));
    const unsaved: Item[] = [];
    let failure: unknown;
    for (const [done, item] of missing.entries()) {
      // Who refuses one refuses all.
      if (signal.aborted || failure instanceof AlbumAccessDenied) {
        unsaved.push(item);
        continue;
      }
      onStep?.({ item, done, total: missing.length });
      try {
        await save(item);
        setSaved((known) => [...known, getKey(item)]);
      } catch (error) {
        console.warn('Something was not saved', error);
        failure = error;
        unsaved.push(item);
      }
    }
    return { savedCount: missing.length - unsaved.length, unsaved, failure };
  }

  return { saveMissing, areSaved: (items: readonly Item[]) => items.length > 0 && items.every(isSaved) };
}
