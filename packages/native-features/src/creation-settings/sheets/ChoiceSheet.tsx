import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { getDialogsConfig } from '../../core/config';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { CheckMarkIcon } from '../CheckMarkIcon';
import { OptionSheet, type OptionSheetProps } from './OptionSheet';
import { RowList } from './RowList';
import { sheetRpx } from './sheetRpx';

export type Choice<Value> = { label: string; value: Value };

type ChoiceSheetProps<Value> = Omit<OptionSheetProps, 'children'> & {
  choices: readonly Choice<Value>[];
  selected?: Value;
  onSelect: (value: Value) => void;
  /** Shown before every label. */
  icon?: ReactNode;
  /** Dims the labels that aren't selected. */
  dimsOthers?: boolean;
  /** Text below the rows. */
  note?: string;
};

export function ChoiceSheet<Value>({
  choices,
  selected,
  onSelect,
  icon,
  dimsOthers = false,
  note,
  ...sheet
}: ChoiceSheetProps<Value>) {
  return (
    <OptionSheet {...sheet}>
      <RowList
        rows={choices}
        rowHeight={sheetRpx(100)}
        maxHeight={sheetRpx(700)}
        accessibilityRole="radiogroup"
        style={styles.list}
        renderRow={({ label, value }, index) => {
          const isSelected = value === selected;
          return (
            <PressableDebounce
              accessibilityRole="radio"
              aria-checked={isSelected}
              style={[styles.row, index < choices.length - 1 && styles.line]}
              onPress={() => onSelect(value)}
            >
              {icon}
              <Text numberOfLines={2} style={[styles.label, dimsOthers && !isSelected && styles.dimmedLabel]}>
                {label}
              </Text>
              {isSelected ? (
                <CheckMarkIcon
                  width={sheetRpx(46)}
                  height={sheetRpx(46)}
                  color={getDialogsConfig().selectedTextColor}
                />
              ) : null}
            </PressableDebounce>
          );
        }}
      />
      {note ? <Text style={styles.note}>{note}</Text> : null}
    </OptionSheet>
  );
}

const styles = StyleSheet.create({
  list: { marginHorizontal: sheetRpx(50) },
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: sheetRpx(20) },
  line: { borderBottomWidth: 1, borderBottomColor: '#32323B' },
  label: {
    flex: 1,
    fontSize: sheetRpx(TEXT_SIZES.body),
    lineHeight: sheetRpx(40),
    fontWeight: 'bold',
    color: COLORS.text,
  },
  dimmedLabel: { fontWeight: 'normal', color: COLORS.quietText },
  note: { marginTop: sheetRpx(24), fontSize: sheetRpx(TEXT_SIZES.note), textAlign: 'center', color: COLORS.quietText },
});
