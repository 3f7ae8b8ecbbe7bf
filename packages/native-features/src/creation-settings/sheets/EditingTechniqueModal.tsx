import { type Ref, useState } from 'react';
import type { SheetHandle } from '../../core/config.types';
import { ChoiceSheet } from './ChoiceSheet';

type EditingTechniqueModalProps = {
  ref?: Ref<SheetHandle>;
  /** Editing techniques, or the styles of a narration. */
  list: readonly string[];
  /** The one that holds now. Empty: none. */
  value?: string;
  setDefaultData: (technique: string) => void;
};

/** How the service cuts or tells the story. */
export function EditingTechniqueModal({ ref, list, value, setDefaultData }: EditingTechniqueModalProps) {
  const [chosen, setChosen] = useState(value);
  const technique = list.find((text) => text === chosen);
  return (
    <ChoiceSheet
      ref={ref}
      title="剪辑手法"
      onOpen={() => setChosen(value ?? chosen)}
      choices={list.map((text) => ({ label: text, value: text }))}
      chosen={technique}
      onChoose={setChosen}
      quietsOthers
      canConfirm={technique !== undefined}
      onConfirm={() => {
        if (technique !== undefined) setDefaultData(technique);
      }}
    />
  );
}
