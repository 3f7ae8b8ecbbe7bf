import { type Ref, useState } from 'react';
import type { SheetHandle } from '../../core/config.types';
import { ChoiceSheet } from './ChoiceSheet';

type EditingTechniqueModalProps = {
  ref?: Ref<SheetHandle>;
  /** Editing techniques or narration styles. */
  list: readonly string[];
  /** Empty: none is selected. */
  value?: string;
  setDefaultData: (technique: string) => void;
};

/** Selects an editing technique or narration style. */
export function EditingTechniqueModal({ ref, list, value, setDefaultData }: EditingTechniqueModalProps) {
  const [selected, setSelected] = useState(value);
  const technique = list.find((text) => text === selected);
  return (
    <ChoiceSheet
      ref={ref}
      title="剪辑手法"
      onOpen={() => setSelected(value ?? selected)}
      choices={list.map((text) => ({ label: text, value: text }))}
      selected={technique}
      onSelect={setSelected}
      dimsOthers
      canConfirm={technique !== undefined}
      onConfirm={() => {
        if (technique !== undefined) setDefaultData(technique);
      }}
    />
  );
}
