import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import type { SheetHandle } from '../core/config.types';
import { type Choice, ChoiceSheet } from '../creation-settings/sheets/ChoiceSheet';

type Value = string | number;
type OptionRequest = {
  title: string;
  options: readonly Choice<Value>[];
  selected: Value;
  onConfirm: (value: Value) => void;
};
export type ListSheetHandle = { show: (request: OptionRequest) => void; hide: () => void };

/** One sheet for all lists of a page: each opening says what there is to choose, and who wants to know. */
export function ListSheet({ ref }: { ref?: Ref<ListSheetHandle> }) {
  const sheet = useRef<SheetHandle>(null);
  const [request, setRequest] = useState<OptionRequest>();
  const [pending, setPending] = useState<Value>();
  useImperativeHandle(ref, () => ({
    show(next) {
      setRequest(next);
      setPending(next.selected);
      sheet.current?.show();
    },
    hide: () => sheet.current?.hide(),
  }));
  return (
    <ChoiceSheet
      ref={sheet}
      title={request?.title}
      choices={request?.options ?? []}
      chosen={pending}
      onChoose={setPending}
      quietsOthers
      onConfirm={() => {
        if (pending !== undefined) request?.onConfirm(pending);
      }}
    />
  );
}
