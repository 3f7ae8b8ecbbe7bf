import { type Ref, useState } from 'react';
import { useForwardedSheet } from '../../components/sheets/useForwardedSheet';

/** What a page asks about one packaging technique. */
type Refinement<Value> = { itemName: string; defaultValue: Value; onConfirm: (value: Value) => void };

export type TechniqueSheetHandle<Value> = { show: (refinement: Refinement<Value>) => void; hide: () => void };

/** The state of a sheet that serves many techniques in turn: each opening says which, and who wants to know. */
export function useTechniqueSheet<Value>(ref: Ref<TechniqueSheetHandle<Value>> | undefined, firstValue: Value) {
  const [refinement, setRefinement] = useState<Refinement<Value> | null>(null);
  const [value, setValue] = useState(firstValue);
  const { sheet } = useForwardedSheet(ref, (next) => {
    setRefinement(next);
    setValue(next.defaultValue);
  });
  return { sheet, title: refinement?.itemName, value, setValue, confirm: () => refinement?.onConfirm(value) };
}
