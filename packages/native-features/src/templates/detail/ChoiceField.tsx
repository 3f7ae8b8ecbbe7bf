/*
 * Shows a text field as a row whose value is picked from a list of options. A tap opens the sheet
 * through its ref with the current value, and confirming hands the choice to onChange. The value
 * itself lives in the parent's form, so the row only changes once the parent passes a new field.
 */
import { type ComponentRef, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChevronRightIcon } from '../../components/icons';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { getConfig } from '../../core/config';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { PpiModal } from '../../creation-settings/sheets/PpiModal';
import { FieldTitle } from './FieldTitle';
import type { TemplateTextField } from './templateForm';
import { templateRpx } from './templateRpx';

type ChoiceFieldProps = { field: TemplateTextField; onChange: (value: string) => void };

export function ChoiceField({ field, onChange }: ChoiceFieldProps) {
  // An empty value counts as not chosen: the row then shows the placeholder in a dimmer color.
  const { title, required, value, placeholder, resolutionOptions } = field;
  const sheet = useRef<ComponentRef<typeof PpiModal<string>>>(null);
  // The config may replace the sheet. A replacement has to offer the same show(value) handle,
  // since the ref is typed after PpiModal. It must also be the same component on each render, or
  // React would mount a new sheet and lose the open one.
  const Sheet = getConfig().templateDetail?.PpiModalComponent ?? PpiModal<string>;
  return (
    <View>
      <FieldTitle title={title} required={required} />
      <PressableDebounce
        accessibilityRole="button"
        accessibilityLabel={title}
        style={styles.row}
        onPress={() => sheet.current?.show(value)}
      >
        <Text numberOfLines={1} style={[styles.value, !value && styles.placeholder]}>
          {value || placeholder}
        </Text>
        <ChevronRightIcon width={templateRpx(14)} height={templateRpx(24)} color={COLORS.quietText} />
      </PressableDebounce>
      <Sheet
        ref={sheet}
        title={title || '选择分辨率'}
        tips=""
        options={resolutionOptions}
        defaultValue={value}
        onConfirm={onChange}
      />
    </View>
  );
}

/**
 * The text takes all the width beside the arrow, so a long value is cut to one line and never
 * pushes the arrow out.
 */
const styles = StyleSheet.create({
  row: {
    height: templateRpx(88),
    flexDirection: 'row',
    alignItems: 'center',
    gap: templateRpx(20),
    paddingHorizontal: templateRpx(24),
    borderRadius: templateRpx(RADII.card),
    backgroundColor: COLORS.raised,
  },
  value: { flex: 1, color: COLORS.text, fontSize: templateRpx(TEXT_SIZES.body), lineHeight: templateRpx(42) },
  placeholder: { color: COLORS.dimText },
});
