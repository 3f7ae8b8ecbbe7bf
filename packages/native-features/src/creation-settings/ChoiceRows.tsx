import { useQueryClient } from '@tanstack/react-query';
import { useMemo, useRef } from 'react';
import { SettingsItem } from '../components/SettingsItem';
import type { NumberOrText } from '../core/api/call';
import type { SheetHandle } from '../core/config.types';
import { showToast } from '../core/toast';
import type { FontInfo } from './fontFiles';
import type { Choice } from './sheets/ChoiceSheet';
import { FontSelectModal } from './sheets/FontSelectModal';
import { SelectModal } from './sheets/SelectModal';

/** If there are no choices, `open` reloads the failed queries instead of opening the sheet. */
function useChoiceSheet(choices: readonly unknown[]) {
  const sheet = useRef<SheetHandle>(null);
  const queryClient = useQueryClient();
  function open() {
    if (choices.length > 0) return sheet.current?.show();
    showToast('选项还没有加载出来，正在重试');
    void queryClient.refetchQueries({ type: 'active', predicate: ({ state }) => state.status === 'error' });
  }
  return { sheet, open };
}

type ChoiceRowProps<Value> = {
  title: string;
  choices: readonly Choice<Value>[];
  selected?: Value;
  /** The label of the selected value, for when `choices` may not contain it. */
  name?: string;
  onSelect: (value: Value) => void;
};

export function ChoiceRow<Value extends NumberOrText>({
  title,
  choices,
  selected,
  name,
  onSelect,
}: ChoiceRowProps<Value>) {
  const { sheet, open } = useChoiceSheet(choices);
  const label = name ?? choices.find(({ value }) => value === selected)?.label ?? '请选择';
  return (
    <>
      <SettingsItem title={title} rightTxt={label} onPress={open} />
      <SelectModal
        ref={sheet}
        title={title}
        tipsConfig={choices}
        defaultValue={selected}
        setDefaultData={(value) => value !== '' && onSelect(value)}
      />
    </>
  );
}

type Language = { lang_code: string; lang_name: string };
type LanguageRowProps = {
  title: string;
  languages: readonly Language[];
  selected: Language;
  onSelect: (code: string) => void;
};

export function LanguageRow({ title, languages, selected, onSelect }: LanguageRowProps) {
  // A new array would reset the selection in the open sheet.
  const choices = useMemo(
    () => languages.map(({ lang_code, lang_name }) => ({ label: lang_name, value: lang_code })),
    [languages],
  );
  return (
    <ChoiceRow
      title={title}
      choices={choices}
      selected={selected.lang_code}
      name={selected.lang_name}
      onSelect={onSelect}
    />
  );
}

type FontRowProps = {
  fonts: readonly FontInfo[];
  selected?: FontInfo;
  name?: string;
  onSelect: (font: FontInfo) => void;
  hideBorderBottom?: boolean;
};

export function FontRow({ fonts, selected, name, onSelect, hideBorderBottom }: FontRowProps) {
  const { sheet, open } = useChoiceSheet(fonts);
  return (
    <>
      <SettingsItem title="字体" rightTxt={name || '请选择字体'} hideBorderBottom={hideBorderBottom} onPress={open} />
      <FontSelectModal ref={sheet} list={fonts} selected={selected} setSelected={onSelect} />
    </>
  );
}
