/*
 * Draws two thumbs on one track and reports the selected range as an ordered pair. `useSliding`
 * follows one moving value, so each touch first decides which thumb stays put and remembers its
 * value in a ref. Every value reported during the drag is then paired with that fixed value and
 * sorted. The component is controlled: it keeps no range of its own, and the thumbs move when the
 * parent passes the new `value`.
 */
import { useRef } from 'react';
import { type GestureResponderEvent, type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { moveValue, toPosition, toValue } from '../components/slider/sliderRange';
import { useSliding } from '../components/slider/useSliding';
import { ACCENTS, COLORS } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';

/**
 * Both ends are included, and `first` is not greater than `last`. Equal ends select a single
 * value.
 */
export type Span = readonly [first: number, last: number];

type RangeSliderProps = {
  value: Span;
  minimumValue: number;
  maximumValue: number;
  onValueChange: (value: Span) => void;
  /** Names of the thumbs for screen readers. */
  labels: readonly [string, string];
};

/**
 * Keeps the order that `Span` needs: 7 and 3 become [3, 7], while 3 and 3 stay [3, 3].
 */
const toSpan = (a: number, b: number): Span => (a < b ? [a, b] : [b, a]);

/** A slider with two thumbs that select a range. The thumbs can pass each other. */
export function RangeSlider({ value, minimumValue, maximumValue, onValueChange, labels }: RangeSliderProps) {
  const range = { minimumValue, maximumValue, step: 1 };
  // A ref, because only the touch handler needs the width and a change should not cause a render.
  const width = useRef(0);
  /** The value of the thumb that does not move. */
  const fixedValue = useRef(0);
  const { slideArea, tapArea } = useSliding({
    // `NaN` differs from every value, so each touch reports a change.
    value: Number.NaN,
    range,
    thumbSize: THUMB,
    disabled: false,
    // With the fixed thumb at 4, dragging the other from 6 to 2 reports [4, 6] first and [2, 4] at
    // the end, so the thumbs can cross.
    onValueChange: (next) => onValueChange(toSpan(fixedValue.current, next)),
  });
  // `fixedValue` has to be set before the event is passed on, since the grant itself can already
  // report a value.
  const startTouch = (event: GestureResponderEvent) => {
    // A thumb's center travels from half a thumb to the width less half a thumb. With a width of
    // 332 and a thumb of 32, a touch at 166 gives (166 - 16) / 300 = 0.5.
    const touchedValue = toValue((event.nativeEvent.locationX - THUMB / 2) / (width.current - THUMB), range);
    const [first, last] = value;
    // The nearer thumb moves. For [3, 7], a touch at 4 fixes 7, and a touch at 5 is a tie, which
    // fixes 3 and moves the last thumb.
    fixedValue.current = Math.abs(touchedValue - first) < Math.abs(touchedValue - last) ? last : first;
    tapArea.onResponderGrant(event);
  };
  // Replaces the `onLayout` of `tapArea`, so it has to pass the event on to keep the hook's own
  // measuring.
  const measure = (event: LayoutChangeEvent) => {
    width.current = event.nativeEvent.layout.width;
    tapArea.onLayout(event);
  };
  // Percentages of the track. Positions 0.25 and 0.75 give `left` 25% and `right` 100 - 75 = 25%.
  const [start, end] = value.map((thumbValue) => toPosition(thumbValue, range) * 100);

  return (
    <View {...slideArea} style={styles.slider}>
      <View
        {...tapArea}
        onLayout={measure}
        onResponderGrant={startTouch}
        pointerEvents="box-only"
        style={styles.tapArea}
      >
        <View style={styles.track}>
          <View style={[styles.selectedRange, { left: `${start}%`, right: `${100 - (end ?? 0)}%` }]} />
        </View>
        <View style={styles.rail}>
          {value.map((thumbValue, index) => (
            <View
              key={labels[index]}
              accessible
              accessibilityRole="adjustable"
              accessibilityLabel={labels[index]}
              aria-valuemin={minimumValue}
              aria-valuemax={maximumValue}
              aria-valuenow={thumbValue}
              accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
              onAccessibilityAction={({ nativeEvent: { actionName } }) => {
                // Screen readers move a thumb one step at a time. An action other than `increment`
                // counts as a decrement.
                const next = moveValue(thumbValue, actionName === 'increment' ? 1 : -1, range);
                // `1 - index` picks the other thumb: 0 gives 1, and 1 gives 0. After a crossing
                // the pair is sorted again, so the first label stays with the smaller value.
                onValueChange(toSpan(next, value[1 - index] ?? next));
              }}
              style={[styles.thumb, { left: `${toPosition(thumbValue, range) * 100}%` }]}
            />
          ))}
        </View>
      </View>
    </View>
  );
}

/**
 * Track and rail are inset by half of this on each side, which is the same geometry as in
 * `startTouch`. Change them together, or touches will no longer match the thumbs.
 */
const THUMB = rpx(32);

const styles = StyleSheet.create({
  slider: { width: '100%' },
  // Taller than the track, to be easier to touch.
  tapArea: { height: rpx(72), justifyContent: 'center' },
  track: {
    height: rpx(16),
    marginHorizontal: THUMB / 2,
    borderRadius: rpx(8),
    overflow: 'hidden',
    backgroundColor: COLORS.off,
  },
  selectedRange: { position: 'absolute', top: 0, bottom: 0, backgroundColor: ACCENTS.on },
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
