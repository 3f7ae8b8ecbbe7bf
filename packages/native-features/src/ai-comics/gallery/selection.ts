import { createStore, type StoreApi, useStore } from 'zustand';
import type { ComicUnit } from './comicUnits';

/** Keys of the selected units. A store, so that only the card of a toggled unit renders again. */
export type ComicSelection = StoreApi<ReadonlySet<string>>;

export const createComicSelection = (): ComicSelection => createStore(() => new Set<string>());

export function toggleUnit(selection: ComicSelection, key: string) {
  const keys = new Set(selection.getState());
  if (!keys.delete(key)) keys.add(key);
  selection.setState(keys, true);
}

export const selectUnits = (selection: ComicSelection, units: readonly ComicUnit[]) =>
  selection.setState(new Set(units.map(({ key }) => key)), true);

/** Leaves out units that the comic no longer has. */
export function useSelectedUnits(selection: ComicSelection, units: readonly ComicUnit[]) {
  const keys = useStore(selection);
  return units.filter(({ key }) => keys.has(key));
}
