import { type Ref, useState } from 'react';
import { overridable } from '../../components/overrides';
import type { SheetHandle } from '../../core/config.types';
import { type Choice, ChoiceSheet } from './ChoiceSheet';

type Value = number | string;

type SelectModalProps<Option extends Value> = {
  ref?: Ref<SheetHandle>;
  title: string;
  tipsConfig?: readonly Choice<Option>[];
  defaultValue?: Option | '' | null;
  /** Receives an empty text if there are no options. */
  setDefaultData: (value: Option | '') => void;
};

const NO_OPTIONS: readonly never[] = [];

/** Returns the page's value, else the user's selection, else the first option. */
export function resolveSelection<Option extends Value>(
  selected: Option | '',
  { defaultValue, tipsConfig }: Pick<SelectModalProps<Option>, 'defaultValue' | 'tipsConfig'>,
) {
  return defaultValue || defaultValue === 0 ? defaultValue : selected || (tipsConfig?.[0]?.value ?? selected);
}

export const SelectModal = overridable('SelectModal', DefaultSelectModal);

function DefaultSelectModal<Option extends Value>({
  ref,
  title,
  tipsConfig = NO_OPTIONS,
  defaultValue,
  setDefaultData,
}: SelectModalProps<Option>) {
  const page = { defaultValue, tipsConfig };
  const [previousPage, setPreviousPage] = useState(page);
  const [selected, setSelected] = useState(() => resolveSelection<Option>('', page));
  if (previousPage.defaultValue !== defaultValue || previousPage.tipsConfig !== tipsConfig) {
    setPreviousPage(page);
    setSelected(resolveSelection(selected, page));
  }
  return (
    <ChoiceSheet<Option | ''>
      ref={ref}
      title={title}
      choices={tipsConfig}
      onOpen={() => setSelected(resolveSelection(selected, page))}
      selected={selected}
      onSelect={setSelected}
      onConfirm={() => setDefaultData(selected)}
    />
  );
}
