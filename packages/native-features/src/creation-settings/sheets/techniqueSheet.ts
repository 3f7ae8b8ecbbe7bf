import { type Ref, useState } from 'react';
import { useForwardedSheet } from '../../components/sheets/useForwardedSheet';

/** One detail of a packaging technique, such as its opacity. */
type Detail<Value> = { itemName: string; defaultValue: Value; onConfirm: (value: Value) => void };

export type TechniqueSheetHandle<Value> = { show: (detail: Detail<Value>) => void; hide: () => void };

/** The state of a sheet that several techniques share. `show` receives the technique's name, value and callback. */
export function useTechniqueSheet<Value>(ref: Ref<TechniqueSheetHandle<Value>> | undefined, initialValue: Value) {
  const [detail, setDetail] = useState<Detail<Value> | null>(null);
  const [value, setValue] = useState(initialValue);
  const { sheet } = useForwardedSheet(ref, (next) => {
    setDetail(next);
    setValue(next.defaultValue);
  });
  return { sheet, title: detail?.itemName, value, setValue, confirm: () => detail?.onConfirm(value) };
}
