import { useRef } from 'react';
import { type GestureResponderEvent, type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { moveValue, toPosition, toValue } from '../components/slider/sliderRange';
import { useSliding } from '../components/slider/useSliding';
import { ACCENTS, COLORS } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';

export type Span = readonly [first: number, last: number];

type RangeSliderProps = {
  value: Span;
  minimumValue: number;
  maximumValue: number;
  onValueChange: (value: Span) => void;
  /** What screen readers call the thumbs. */
  labels: readonly [string, string];
};

const toSpan = (one: number, other: number): Span => (one < other ? [one, other] : [other, one]);

/** A track with two thumbs that choose what lies between them. One may pass the other. */
export function RangeSlider({ value, minimumValue, maximumValue, onValueChange, labels }: RangeSliderProps) {
  const range = { minimumValue, maximumValue, step: 1 };
  const width = useRef(0);
  /** Where the thumb stands that the finger left alone. */
  const resting = useRef(0);
  const { slideArea, tapArea } = useSliding({
    // Neither thumb: every value under the finger counts.
    value: Number.NaN,
    range,
    thumbSize: THUMB,
    disabled: false,
    onValueChange: (next) => onValueChange(toSpan(resting.current, next)),
  });
  const begin = (event: GestureResponderEvent) => {
    const touched = toValue((event.nativeEvent.locationX - THUMB / 2) / (width.current - THUMB), range);
    const [first, last] = value;
    resting.current = Math.abs(touched - first) < Math.abs(touched - last) ? last : first;
    tapArea.onResponderGrant(event);
  };
  const measure = (event: LayoutChangeEvent) => {
    width.current = event.nativeEvent.layout.width;
    tapArea.onLayout(event);
  };
  const [start, end] = value.map((place) => toPosition(place, range) * 100);

  return (
    <View {...slideArea} style={styles.slider}>
      <View {...tapArea} onLayout={measure} onResponderGrant={begin} pointerEvents="box-only" style={styles.tapArea}>
        <View style={styles.track}>
          <View style={[styles.chosen, { left: `${start}%`, right: `${100 - (end ?? 0)}%` }]} />
        </View>
        <View style={styles.rail}>
          {value.map((place, thumb) => (
            <View
              key={labels[thumb]}
              accessible
              accessibilityRole="adjustable"
              accessibilityLabel={labels[thumb]}
              aria-valuemin={minimumValue}
              aria-valuemax={maximumValue}
              aria-valuenow={place}
              accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
              onAccessibilityAction={({ nativeEvent: { actionName } }) => {
                const next = moveValue(place, actionName === 'increment' ? 1 : -1, range);
                onValueChange(toSpan(next, value[1 - thumb] ?? next));
              }}
              style={[styles.thumb, { left: `${toPosition(place, range) * 100}%` }]}
            />
          ))}
        </View>
      </View>
    </View>
  );
}

const THUMB = rpx(32);

const styles = StyleSheet.create({
  slider: { width: '100%' },
  // Taller than what is drawn, so that a finger finds it.
  tapArea: { height: rpx(72), justifyContent: 'center' },
  track: {
    height: rpx(16),
    marginHorizontal: THUMB / 2,
    borderRadius: rpx(8),
    overflow: 'hidden',
    backgroundColor: COLORS.off,
  },
  chosen: { position: 'absolute', top: 0, bottom: 0, backgroundColor: ACCENTS.on },
  rail: { position: 'absolute', top: 0, bottom: 0, left: THUMB / 2, right: THUMB / 2, justifyContent: 'center' },
  thumb: {
    position: 'absolute',
    width: THUMB,
    height: THUMB,
    marginLeft: -THUMB / 2,
    borderRadius: THUMB / 2,
    backgroundColor: COLORS.text,
  },
});
