/*
 * Wraps a choice sheet so that its title, options and callback arrive with each `show` call
 * instead of as props. The choice is kept as a draft and reaches the caller on confirmation.
 */
import { type Ref, useState } from 'react';
import { useForwardedSheet } from '../components/sheets/useForwardedSheet';
import { type Choice, ChoiceSheet } from '../creation-settings/sheets/ChoiceSheet';

type Value = string | number;
type OptionRequest = {
  title: string;
  options: readonly Choice<Value>[];
  selected: Value;
  onConfirm: (value: Value) => void;
};
export type ListSheetHandle = { show: (request: OptionRequest) => void; hide: () => void };

/** One sheet for several lists of a page. `show` receives the options and the callback. */
export function ListSheet({ ref }: { ref?: Ref<ListSheetHandle> }) {
  const [request, setRequest] = useState<OptionRequest>();
  const [pending, setPending] = useState<Value>();
  const { sheet } = useForwardedSheet(ref, (next) => {
    setRequest(next);
    // Starts each opening from the caller's current value, which drops a draft that was never
    // confirmed.
    setPending(next.selected);
  });
  return (
    <ChoiceSheet
      ref={sheet}
      title={request?.title}
      choices={request?.options ?? []}
      selected={pending}
      onSelect={setPending}
      dimsOthers
      onConfirm={() => {
        // Compares with undefined because 0 and an empty string are valid values.
        if (pending !== undefined) request?.onConfirm(pending);
      }}
    />
  );
}
