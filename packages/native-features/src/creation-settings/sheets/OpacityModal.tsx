import type { Ref } from 'react';
import { OptionSheet } from './OptionSheet';
import { SliderItem } from './SliderItem';
import { type TechniqueSheetHandle, useTechniqueSheet } from './techniqueSheet';

export function OpacityModal({ ref }: { ref?: Ref<TechniqueSheetHandle<number>> }) {
  const { sheet, title, value, setValue, confirm } = useTechniqueSheet(ref, 0);
  return (
    <OptionSheet ref={sheet} title={title} onConfirm={confirm}>
      <SliderItem
        title="透明度"
        value={value}
        minimumValue={0}
        maximumValue={1}
        decimals={2}
        onValueChange={setValue}
      />
    </OptionSheet>
  );
}
