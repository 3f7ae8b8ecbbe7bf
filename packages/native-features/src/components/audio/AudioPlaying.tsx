import { Animated, type ColorValue, StyleSheet, View } from 'react-native';
import { ACCENTS } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { useLoopingValue } from '../useLoopingValue';

const SWING_MS = 600;
const THIRD_BAR_DELAY_MS = 150;
// The native driver does not support `easing` in `interpolate`, so points approximate the curve.
const CURVE_POINTS = [0, 1 / 8, 2 / 8, 3 / 8, 4 / 8, 5 / 8, 6 / 8, 7 / 8, 1];
const createSwing = (start: number, middle: number) => ({
  inputRange: CURVE_POINTS,
  outputRange: CURVE_POINTS.map((point) => start + ((middle - start) * (1 - Math.cos(2 * Math.PI * point))) / 2),
});

type AudioPlayingProps = {
  color?: ColorValue;
  minHeight?: number;
  maxHeight?: number;
};

/** Three bouncing bars that mark the playing sound. */
export function AudioPlaying({ color = ACCENTS.voice, minHeight = rpx(8), maxHeight = rpx(18) }: AudioPlayingProps) {
  const cycle = useLoopingValue({ duration: SWING_MS });
  const delayedCycle = useLoopingValue({ duration: SWING_MS, delay: THIRD_BAR_DELAY_MS });
  // The native driver can't animate heights, so bars of full height move down behind the bottom edge.
  const maxOffset = maxHeight - minHeight;
  const rising = createSwing(maxOffset, 0);
  const falling = createSwing(0, maxOffset);

  return (
    <View style={[styles.row, { height: maxHeight }]}>
      {[cycle.interpolate(rising), cycle.interpolate(falling), delayedCycle.interpolate(rising)].map(
        (translateY, index) => (
          <Animated.View
            // biome-ignore lint/suspicious/noArrayIndexKey: the bars never change order
            key={index}
            style={[styles.bar, { height: maxHeight, backgroundColor: color, transform: [{ translateY }] }]}
          />
        ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: rpx(5), overflow: 'hidden' },
  bar: { width: rpx(3) },
});
