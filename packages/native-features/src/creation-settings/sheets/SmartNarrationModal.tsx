import { type Ref, useState } from 'react';
import { HelpIcon } from '../../components/icons';
import { PressableDebounce } from '../../components/PressableDebounce';
import type { SheetHandle } from '../../core/config.types';
import { ACCENTS } from '../../core/theme/designTokens';
import { getAccentColor } from '../accentColor';
import { ChoiceSheet } from './ChoiceSheet';
import { sheetRpx } from './sheetRpx';

/** 1: a narration is added to the video. */
type Narration = 0 | 1;

type SmartNarrationModalProps = {
  ref?: Ref<SheetHandle>;
  options?: readonly { name: string; value: unknown }[] | null;
  /** The selection when the sheet opens. By default the last one. */
  selectedValue?: boolean;
  setDefaultData: (narration: Narration) => void;
  /** Adds a help button to the title. */
  onHelpPress?: () => void;
};

const DEFAULT_OPTIONS = [
  { name: '添加', value: 1 },
  { name: '不添加', value: 0 },
];
const toNarration = (value: unknown): Narration => (value ? 1 : 0);

const HelpButton = ({ onPress }: { onPress: () => void }) => (
  <PressableDebounce
    accessibilityRole="button"
    accessibilityLabel="什么是智能旁白"
    style={{ width: sheetRpx(88), height: sheetRpx(88), alignItems: 'center', justifyContent: 'center' }}
    onPress={onPress}
  >
    <HelpIcon width={sheetRpx(26)} height={sheetRpx(26)} color={getAccentColor(ACCENTS.help)} />
  </PressableDebounce>
);

/** Selects whether the service adds a spoken narration to the video. */
export function SmartNarrationModal({
  ref,
  options,
  selectedValue,
  setDefaultData,
  onHelpPress,
}: SmartNarrationModalProps) {
  const [narration, setNarration] = useState(() => toNarration(selectedValue ?? true));
  const offered = options?.length ? options : DEFAULT_OPTIONS;
  function resetSelection() {
    if (selectedValue !== undefined) setNarration(toNarration(selectedValue));
  }
  return (
    <ChoiceSheet
      ref={ref}
      title="智能旁白"
      titleAccessory={onHelpPress ? <HelpButton onPress={onHelpPress} /> : undefined}
      choices={offered.map(({ name, value }) => ({ label: name, value: toNarration(value) }))}
      selected={narration}
      onSelect={setNarration}
      onOpen={resetSelection}
      onConfirm={() => setDefaultData(narration)}
    />
  );
}
