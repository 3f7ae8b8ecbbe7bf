import type { GalleryAsset } from 'platform/src/gallery/gallery';
import { useRef, useState } from 'react';
import { useAbortSignal } from '../../core/navigation/useAbortSignal';
import { showToast } from '../../core/toast';
import { withTimeout } from '../../core/utils/withTimeout';

const PREPARATION_TIMEOUT_MS = 10_000;

export type Markable = { id: string; uri: string; originUri?: string };

type Mark<Item> = Markable & { item: Item | Promise<Item> };

type MarkRules<Item> = {
  /** Each opening starts from `initialItems` again. */
  isOpen: boolean;
  initialItems?: readonly Item[];
  maxCount: number;
  name: string;
  unit: string;
  prepare: (asset: GalleryAsset) => Item | Promise<Item>;
  onPick: (items: Item[]) => void;
};

const toMark = <Item extends Markable>(item: Item): Mark<Item> => {
  const { id, uri, originUri } = item;
  return { id, uri, originUri, item };
};

/** What is marked in an album, in the order of marking. A mark shows at once, while its item is still prepared. */
export function useMarks<Item extends Markable>(rules: MarkRules<Item>) {
  const { isOpen, initialItems = [], maxCount, name, unit, prepare, onPick } = rules;
  const [marks, setMarks] = useState<Mark<Item>[]>([]);
  const [wasOpen, setWasOpen] = useState(false);
  if (isOpen !== wasOpen) {
    setWasOpen(isOpen);
    if (isOpen) setMarks(initialItems.slice(0, maxCount).map(toMark));
  }
  const visit = useAbortSignal(isOpen);
  const isConfirming = useRef(false);

  const remove = (id: string) => setMarks((current) => current.filter((mark) => mark.id !== id));

  const add = async (asset: GalleryAsset) => {
    const signal = visit.current;
    const { id, uri } = asset;
    const item = prepare(asset);
    setMarks((current) => [...current, { id, uri, item }]);
    try {
      await item;
    } catch (error) {
      console.warn('The item cannot be picked', error);
      if (signal?.aborted) return;
      setMarks((current) => current.filter((mark) => mark.item !== item));
      showToast(`${name}获取失败`);
    }
  };

  const toggle = (asset: GalleryAsset) => {
    if (marks.some(({ id }) => id === asset.id)) remove(asset.id);
    else if (marks.length >= maxCount) showToast(`${name}数量不能超过${maxCount}${unit}`);
    else void add(asset);
  };

  const confirm = async () => {
    const signal = visit.current;
    if (!signal || isConfirming.current) return;
    if (marks.length === 0) {
      showToast(`请至少选择1${unit}${name}`);
      return;
    }
    isConfirming.current = true;
    try {
      const items = await withTimeout(Promise.all(marks.map(({ item }) => item)), PREPARATION_TIMEOUT_MS);
      if (signal.aborted) return;
      if (items) onPick(items);
      else showToast(`${name}准备超时，请重试`);
    } catch {
      // Whoever marked the item has told the user of it.
    } finally {
      isConfirming.current = false;
    }
  };

  return { marks, toggle, remove, confirm };
}
