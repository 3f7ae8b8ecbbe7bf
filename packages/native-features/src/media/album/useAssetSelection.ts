import type { GalleryAsset } from 'platform/src/gallery/gallery';
import { useRef, useState } from 'react';
import { useAbortSignal } from '../../core/navigation/useAbortSignal';
import { showToast } from '../../core/toast';
import { withTimeout } from '../../core/utils/withTimeout';

const PREPARATION_TIMEOUT_MS = 10_000;

export type Selectable = { id: string; uri: string; originUri?: string };

type SelectedAsset<Item> = Selectable & { item: Item | Promise<Item> };

type SelectionOptions<Item> = {
  /** Each opening starts from `initialItems` again. */
  isOpen: boolean;
  initialItems?: readonly Item[];
  maxCount: number;
  name: string;
  unit: string;
  prepare: (asset: GalleryAsset) => Item | Promise<Item>;
  onPick: (items: Item[]) => void;
};

const toSelectedAsset = <Item extends Selectable>(item: Item): SelectedAsset<Item> => {
  const { id, uri, originUri } = item;
  return { id, uri, originUri, item };
};

/** The selected assets of an album, in the order of selection. Their items may still be in preparation. */
export function useAssetSelection<Item extends Selectable>(options: SelectionOptions<Item>) {
  const { isOpen, initialItems = [], maxCount, name, unit, prepare, onPick } = options;
  const [selection, setSelection] = useState<SelectedAsset<Item>[]>([]);
  const [wasOpen, setWasOpen] = useState(false);
  if (isOpen !== wasOpen) {
    setWasOpen(isOpen);
    if (isOpen) setSelection(initialItems.slice(0, maxCount).map(toSelectedAsset));
  }
  const abortSignal = useAbortSignal(isOpen);
  const isConfirming = useRef(false);

  const remove = (id: string) => setSelection((current) => current.filter((asset) => asset.id !== id));

  const add = async (asset: GalleryAsset) => {
    const signal = abortSignal.current;
    const { id, uri } = asset;
    const item = prepare(asset);
    setSelection((current) => [...current, { id, uri, item }]);
    try {
      await item;
    } catch (error) {
      console.warn('The asset could not be prepared', error);
      if (signal?.aborted) return;
      setSelection((current) => current.filter((asset) => asset.item !== item));
      showToast(`${name}获取失败`);
    }
  };

  const toggle = (asset: GalleryAsset) => {
    if (selection.some(({ id }) => id === asset.id)) remove(asset.id);
    else if (selection.length >= maxCount) showToast(`${name}数量不能超过${maxCount}${unit}`);
    else void add(asset);
  };

  const confirm = async () => {
    const signal = abortSignal.current;
    if (!signal || isConfirming.current) return;
    if (selection.length === 0) {
      showToast(`请至少选择1${unit}${name}`);
      return;
    }
    isConfirming.current = true;
    try {
      const items = await withTimeout(Promise.all(selection.map(({ item }) => item)), PREPARATION_TIMEOUT_MS);
      if (signal.aborted) return;
      if (items) onPick(items);
      else showToast(`${name}准备超时，请重试`);
    } catch {
      // `add` shows the error and deselects the asset.
    } finally {
      isConfirming.current = false;
    }
  };

  return { selection, toggle, remove, confirm };
}
