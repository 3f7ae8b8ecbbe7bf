import { hardwareBack } from 'platform/src/hardwareBack/hardwareBack';
import type { ReactNode } from 'react';
import { create } from 'zustand';
import { getPagesInFront, isInFront } from './navigationStack';

/**
 * From bottom to top. `protectedPage`: leaving the page would lose something, like a filled form. `card`: shows that
 * something is loading. `question`: a dialog that the user has to answer. `guard`: blocks all presses for a moment.
 */
const KINDS = ['page', 'protectedPage', 'sheet', 'card', 'question', 'guard'] as const;

export type Layer = {
  kind?: (typeof KINDS)[number];
  /** Undefined for a layer that only handles "back". */
  element?: ReactNode;
  /** The user can still press what is below the layer. */
  isPassThrough?: boolean;
  /** Handles "back". Without it, the next layer below does. */
  onBack?: () => void;
};
type OpenLayer = Layer & { id: number; page?: string };

/** From bottom to top: sorted by kind, then by age. */
export const useLayerStore = create<{ layers: readonly OpenLayer[] }>()(() => ({ layers: [] }));

const getRank = ({ kind = 'sheet' }: Layer) => KINDS.indexOf(kind);

/** Leaves out the layers of covered pages, and all loading cards except the newest. */
export function getVisibleLayers(layers: readonly OpenLayer[], pages: readonly string[]) {
  const inFront = layers.filter(({ page }) => isInFront(page, pages));
  const card = inFront.findLast(({ kind }) => kind === 'card');
  return inFront.filter((layer) => layer.kind !== 'card' || layer === card);
}

/** For the phone's back key, the ‹ buttons and the browser's "back". Undefined: "back" leaves the page. */
export const getBackHandler = () =>
  getVisibleLayers(useLayerStore.getState().layers, getPagesInFront()).findLast(({ onBack }) => onBack)?.onBack;

/** Index of the topmost layer that blocks everything below it, for touches and screen readers. -1: none does. */
export function findBlockingLayer(layers: readonly OpenLayer[], pages: readonly string[]) {
  const visible = getVisibleLayers(layers, pages);
  return layers.findLastIndex((layer) => layer.element && !layer.isPassThrough && visible.includes(layer));
}

let lastId = 0;

/** Everything above the pages. Each layer belongs to a page, and is visible while that page is in front. */
export const layers = {
  /** Components use `useLayer` instead. */
  show(layer: Layer, page = getPagesInFront().at(-1)) {
    lastId += 1;
    const id = lastId;
    useLayerStore.setState(({ layers }) => ({
      layers: [...layers, { ...layer, id, page }].sort((first, second) => getRank(first) - getRank(second)),
    }));
    hardwareBack.listen(getBackHandler);
    return id;
  },
  update(id: number, changes: Layer) {
    useLayerStore.setState(({ layers }) => ({
      layers: layers.map((layer) => (layer.id === id ? { ...layer, ...changes } : layer)),
    }));
  },
  hide(id?: number) {
    useLayerStore.setState(({ layers }) => ({ layers: layers.filter((layer) => layer.id !== id) }));
  },
};
