import type { Ref } from 'react';
import { OptionSheet } from './OptionSheet';
import { type RefinementHandle, useRefinement } from './refinement';
import { SliderItem } from './SliderItem';

/** How much of a packaging effect can be seen. */
export function OpacityModal({ ref }: { ref?: Ref<RefinementHandle<number>> }) {
  const { sheet, title, value, setValue, confirm } = useRefinement(ref, 0);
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
