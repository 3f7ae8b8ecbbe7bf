/*
 * Building blocks for settings panels: a titled box, a slider row, and a group of options with or
 * without a label. None of them keeps state; the selected value comes in through props and a
 * change goes out through a callback. `OptionRow` wraps `Options`, which can also stand alone, for
 * example as the control in a panel's header.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { OptionCell } from '../components/OptionCell';
import { CustomSlider } from '../components/slider/CustomSlider';
import { Text } from '../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';

type PanelProps = {
  title: string;
  /** Shown next to the title. */
  control?: ReactNode;
  children: ReactNode;
};

/**
 * The title takes all the free width of the header, which pushes the control to the right edge.
 * The header's minimum height keeps panels with and without a small control alike.
 */
export const Panel = ({ title, control, children }: PanelProps) => (
  <View style={styles.panel}>
    <View style={styles.header}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      {control}
    </View>
    {children}
  </View>
);

/**
 * `value` is expected to lie between `from` and `to`, which become the slider's limits.
 */
type SliderRowProps = {
  label: string;
  value: number;
  from: number;
  to: number;
  onChange: (value: number) => void;
};

/**
 * The number has a column of fixed width, so the slider does not shrink when the value grows from
 * 9 to 100.
 */
export const SliderRow = ({ label, value, from, to, onChange }: SliderRowProps) => (
  <View style={styles.row}>
    <Text style={styles.label}>{label}</Text>
    <CustomSlider
      accessibilityLabel={label}
      value={value}
      minimumValue={from}
      maximumValue={to}
      onValueChange={onChange}
    />
    <Text style={styles.value}>{value}</Text>
  </View>
);

/** `swatch`: a color to show before the label. */
export type Option<Value> = { value: Value; label: string; swatch?: string };

/**
 * The list is `readonly` so that tables declared with `as const` can be passed in directly.
 */
type OptionsProps<Value> = { options: readonly Option<Value>[]; selected: Value; onSelect: (value: Value) => void };

/**
 * `Value` is inferred from the props, so `onSelect` receives the exact union of values. The value
 * is also the React key and decides which cell is selected, so it has to be unique within the
 * list.
 */
export const Options = <Value extends string>({ options, selected, onSelect }: OptionsProps<Value>) => (
  <View accessibilityRole="radiogroup" style={styles.options}>
    {options.map(({ value, label, swatch }) => (
      <OptionCell key={value} isSelected={value === selected} onPress={() => onSelect(value)} style={styles.option}>
        {swatch ? <View style={[styles.swatch, { backgroundColor: swatch }]} /> : null}
        <Text style={styles.optionText}>{label}</Text>
      </OptionCell>
    ))}
  </View>
);

/**
 * Takes `label` out and passes the rest on unchanged. Without a label no empty column is left, and
 * the options start at the left edge of the row.
 */
export const OptionRow = <Value extends string>({ label, ...options }: OptionsProps<Value> & { label?: string }) => (
  <View style={styles.row}>
    {label ? <Text style={styles.label}>{label}</Text> : null}
    <Options {...options} />
  </View>
);

/**
 * The label column is 4.2 times the font size, which fits four full-width characters with a little
 * room. Since rows share this width, their sliders and options start at the same position; a
 * longer label would wrap.
 */
const styles = StyleSheet.create({
  panel: { gap: rpx(24), padding: rpx(24), borderRadius: rpx(RADII.panel), backgroundColor: COLORS.panel },
  header: { minHeight: rpx(60), flexDirection: 'row', alignItems: 'center', gap: rpx(12) },
  title: { flex: 1, fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(42), fontWeight: 'bold', color: COLORS.text },
  row: { minHeight: rpx(60), flexDirection: 'row', alignItems: 'center', gap: rpx(20) },
  label: { width: rpx(TEXT_SIZES.body * 4.2), fontSize: rpx(TEXT_SIZES.body), color: COLORS.softText },
  value: { width: rpx(56), fontSize: rpx(TEXT_SIZES.body), textAlign: 'right', color: COLORS.text },
  options: { flexDirection: 'row', gap: rpx(20) },
  option: {
    minHeight: rpx(64),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: rpx(12),
    paddingHorizontal: rpx(20),
  },
  swatch: { width: rpx(28), height: rpx(28), borderRadius: rpx(14), borderWidth: 1, borderColor: COLORS.dimText },
  optionText: { fontSize: rpx(TEXT_SIZES.small), color: COLORS.text },
});
