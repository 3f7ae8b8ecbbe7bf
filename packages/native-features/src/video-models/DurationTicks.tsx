import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '../components/Text';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { getDurationRulerMarks, getLabelWidth, layoutDurationTicks, toRulerPosition } from './durationRuler';
import type { DurationRange } from './videoModels';

const ROW_HEIGHT = rpx(36);

type DurationTicksProps = { range: DurationRange; seconds: number; activeColor: string };

/** Marks and labels below a slider. Must be as wide as its track. */
export function DurationTicks({ range, seconds, activeColor }: DurationTicksProps) {
  const [width, setWidth] = useState(0);
  const { min, max } = range;
  // Memoized by hand: the compiler would repeat the layout whenever `seconds` changes.
  const { marks, ticks } = useMemo(
    () =>
      width > 0
        ? { marks: getDurationRulerMarks({ min, max }, width), ticks: layoutDurationTicks({ min, max }, width) }
        : { marks: [], ticks: [] },
    [min, max, width],
  );
  const labelWidth = getLabelWidth(max);
  const rows = Math.max(1, ...ticks.map(({ row }) => row + 1));
  const getLeft = (value: number, size: number) => toRulerPosition(value, range) * width - size / 2;

  const getMarkStyle = (value: number) => {
    if (value === min || value === max || value % 5 === 0) return styles.major;
    return value % 5 === 2 ? styles.medium : styles.minor;
  };
  return (
    <View
      style={[styles.ruler, { height: ROW_HEIGHT * (rows + 1) }]}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      {marks.map((value) => {
        const style = getMarkStyle(value);
        return (
          <View
            key={value}
            style={[
              styles.mark,
              style,
              { left: getLeft(value, style.width) },
              value <= seconds && { backgroundColor: activeColor },
            ]}
          />
        );
      })}
      {ticks.map(({ value, row }) => (
        <Text
          key={value}
          style={[styles.label, { left: getLeft(value, labelWidth), width: labelWidth, top: ROW_HEIGHT * (row + 1) }]}
        >
          {value}s
        </Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  // Closes the gap below the thumb.
  ruler: { marginTop: -rpx(18) },
  mark: { position: 'absolute', top: 0, borderRadius: rpx(2) },
  major: { width: rpx(4), height: rpx(28), backgroundColor: '#9DA7B4' },
  medium: { width: rpx(2), height: rpx(20), backgroundColor: '#626976' },
  minor: { width: rpx(2), height: rpx(12), backgroundColor: '#626976' },
  label: {
    position: 'absolute',
    fontSize: rpx(TEXT_SIZES.note),
    lineHeight: ROW_HEIGHT,
    textAlign: 'center',
    color: COLORS.dimText,
  },
});
