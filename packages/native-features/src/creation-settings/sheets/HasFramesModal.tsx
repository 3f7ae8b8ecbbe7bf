import type { Ref } from 'react';
import { ChoiceSheet } from './ChoiceSheet';
import { type TechniqueSheetHandle, useTechniqueSheet } from './techniqueSheet';

const CHOICES = [
  { label: '纯音频', value: false },
  { label: '音频+字幕', value: true },
];

/** Whether a packaging technique shows as subtitles what it says. */
export function HasFramesModal({ ref }: { ref?: Ref<TechniqueSheetHandle<boolean>> }) {
  const { sheet, title, value, setValue, confirm } = useTechniqueSheet(ref, false);
  return (
    <ChoiceSheet ref={sheet} title={title} choices={CHOICES} chosen={value} onChoose={setValue} onConfirm={confirm} />
  );
}
