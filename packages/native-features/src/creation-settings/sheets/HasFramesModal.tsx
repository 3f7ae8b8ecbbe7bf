import type { Ref } from 'react';
import { ChoiceSheet } from './ChoiceSheet';
import { type TechniqueSheetHandle, useTechniqueSheet } from './techniqueSheet';

const CHOICES = [
  { label: '纯音频', value: false },
  { label: '音频+字幕', value: true },
];

/** Sets whether a packaging technique adds subtitles to its audio. */
export function HasFramesModal({ ref }: { ref?: Ref<TechniqueSheetHandle<boolean>> }) {
  const { sheet, title, value, setValue, confirm } = useTechniqueSheet(ref, false);
  return (
    <ChoiceSheet ref={sheet} title={title} choices={CHOICES} selected={value} onSelect={setValue} onConfirm={confirm} />
  );
}
