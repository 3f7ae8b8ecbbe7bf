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
  /** An empty text when there was nothing to choose from. */
  setDefaultData: (value: Option | '') => void;
};

const NOTHING: readonly never[] = [];

/** The page's value leads. Where it has none, what the user chose stays, or else the first option is taken. */
export function resolveSelection<Option extends Value>(
  chosen: Option | '',
  { defaultValue, tipsConfig }: Pick<SelectModalProps<Option>, 'defaultValue' | 'tipsConfig'>,
) {
  return defaultValue || defaultValue === 0 ? defaultValue : chosen || (tipsConfig?.[0]?.value ?? chosen);
}

/** One out of the options that the page gives. */
export const SelectModal = overridable('SelectModal', UsualSelectModal);

function UsualSelectModal<Option extends Value>({
  ref,
  title,
  tipsConfig = NOTHING,
  defaultValue,
  setDefaultData,
}: SelectModalProps<Option>) {
  const page = { defaultValue, tipsConfig };
  const [followed, setFollowed] = useState(page);
  const [chosen, setChosen] = useState(() => resolveSelection<Option>('', page));
  if (followed.defaultValue !== defaultValue || followed.tipsConfig !== tipsConfig) {
    setFollowed(page);
    setChosen(resolveSelection(chosen, page));
  }
  return (
    <ChoiceSheet<Option | ''>
      ref={ref}
      title={title}
      choices={tipsConfig}
      onOpen={() => setChosen(resolveSelection(chosen, page))}
      chosen={chosen}
      onChoose={setChosen}
      onConfirm={() => setDefaultData(chosen)}
    />
  );
}
