import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import type { SheetHandle } from '../../core/config.types';

/** What a page asks about one packaging technique. */
type Refinement<Value> = { itemName: string; defaultValue: Value; onConfirm: (value: Value) => void };

export type RefinementHandle<Value> = { show: (refinement: Refinement<Value>) => void; hide: () => void };

/** The state of a sheet that serves many techniques in turn: each opening says which, and who wants to know. */
export function useRefinement<Value>(ref: Ref<RefinementHandle<Value>> | undefined, firstValue: Value) {
  const sheet = useRef<SheetHandle>(null);
  const [refinement, setRefinement] = useState<Refinement<Value> | null>(null);
  const [value, setValue] = useState(firstValue);
  useImperativeHandle(ref, () => ({
    show(next) {
      setRefinement(next);
      setValue(next.defaultValue);
      sheet.current?.show();
    },
    hide: () => sheet.current?.hide(),
  }));
  return { sheet, title: refinement?.itemName, value, setValue, confirm: () => refinement?.onConfirm(value) };
}
