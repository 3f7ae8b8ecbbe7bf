import { createStore, type StoreApi, useStore } from 'zustand';
import type { ComicUnit } from './comicUnits';

/** Keys of the selected pictures. Each card asks for its own, so that a selection redraws one card. */
export type ComicSelection = StoreApi<ReadonlySet<string>>;

export const createComicSelection = (): ComicSelection => createStore(() => new Set<string>());

export function toggleUnit(selection: ComicSelection, key: string) {
  const keys = new Set(selection.getState());
  if (!keys.delete(key)) keys.add(key);
  selection.setState(keys, true);
}

export const selectUnits = (selection: ComicSelection, units: readonly ComicUnit[]) =>
  selection.setState(new Set(units.map(({ key }) => key)), true);

/** Pictures that the comic no longer has don't count. */
export function useSelectedUnits(selection: ComicSelection, units: readonly ComicUnit[]) {
  const keys = useStore(selection);
  return units.filter(({ key }) => keys.has(key));
}
