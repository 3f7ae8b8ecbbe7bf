import { hardwareBack } from 'platform/src/hardwareBack/hardwareBack';
import type { ReactNode } from 'react';
import { create } from 'zustand';
import { getPagesInFront, isInFront } from './navigationStack';

/**
 * What lies above what, whichever came first: a loading card covers a sheet, but no question. A held page would lose
 * something if it were simply left.
 */
const KINDS = ['page', 'heldPage', 'sheet', 'card', 'question', 'guard'] as const;

export type Layer = {
  kind?: (typeof KINDS)[number];
  /** Absent for what draws itself on its page. */
  element?: ReactNode;
  /** What lies below can be used all the same. */
  letsThrough?: boolean;
  /** What "back" does here. Absent: it goes on to what lies below. */
  onBack?: () => void;
};
type PlacedLayer = Layer & { id: number; page?: string };

/** Everything that is open, the topmost last. Of a kind, the newest lies on top. */
export const useLayerStore = create<{ layers: readonly PlacedLayer[] }>()(() => ({ layers: [] }));

const getRank = ({ kind = 'sheet' }: Layer) => KINDS.indexOf(kind);

/** What shows. Layers of a page that is covered keep their place and wait, and so do all cards but the newest. */
export function getVisibleLayers(layers: readonly PlacedLayer[], pages: readonly string[]) {
  const inFront = layers.filter(({ page }) => isInFront(page, pages));
  const card = inFront.findLast(({ kind }) => kind === 'card');
  return inFront.filter((layer) => layer.kind !== 'card' || layer === card);
}

/**
 * What "back" means now, whether the phone's key asks, a ‹ or the browser: it closes what was opened last. Undefined:
 * only the page itself can be left.
 */
export const getBackHandler = () =>
  getVisibleLayers(useLayerStore.getState().layers, getPagesInFront()).findLast(({ onBack }) => onBack)?.onBack;

/** The place of the layer under which nothing can be reached, by touch or by screen reader. -1: everything can. */
export function findBlockingLayer(layers: readonly PlacedLayer[], pages: readonly string[]) {
  const shown = getVisibleLayers(layers, pages);
  return layers.findLastIndex((layer) => layer.element && !layer.letsThrough && shown.includes(layer));
}

let lastId = 0;

/** What lies above the pages. Each layer belongs to a page, and shows while that is in front. */
export const layers = {
  /** For any code; components have `useLayer`. */
  show(layer: Layer, page = getPagesInFront().at(-1)) {
    lastId += 1;
    const id = lastId;
    useLayerStore.setState(({ layers }) => ({
      layers: [...layers, { ...layer, id, page }].sort((one, other) => getRank(one) - getRank(other)),
    }));
    hardwareBack.listen(getBackHandler);
    return id;
  },
  update(id: number, layer: Layer) {
    useLayerStore.setState(({ layers }) => ({
      layers: layers.map((other) => (other.id === id ? { ...other, ...layer } : other)),
    }));
  },
  hide(id?: number) {
    useLayerStore.setState(({ layers }) => ({ layers: layers.filter((other) => other.id !== id) }));
  },
};
