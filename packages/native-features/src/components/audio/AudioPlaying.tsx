import { Animated, type ColorValue, StyleSheet, View } from 'react-native';
import { ACCENTS } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { useLoopingValue } from '../useLoopingValue';

const SWING_MS = 600;
const THIRD_BAR_DELAY_MS = 150;
// The native side can't ease a part of a movement, so the curve of a swing there and back is given by points.
const CURVE = [0, 1 / 8, 2 / 8, 3 / 8, 4 / 8, 5 / 8, 6 / 8, 7 / 8, 1];
const swingTo = (far: number, near: number) => ({
  inputRange: CURVE,
  outputRange: CURVE.map((point) => near + ((far - near) * (1 - Math.cos(2 * Math.PI * point))) / 2),
});

type AudioPlayingProps = {
  color?: ColorValue;
  minHeight?: number;
  maxHeight?: number;
};

/** Three bouncing bars beside the sound that plays. */
export function AudioPlaying({ color = ACCENTS.voice, minHeight = rpx(8), maxHeight = rpx(18) }: AudioPlayingProps) {
  const swing = useLoopingValue({ duration: SWING_MS });
  const lateSwing = useLoopingValue({ duration: SWING_MS, delay: THIRD_BAR_DELAY_MS });
  // Heights can't be animated off the main thread, so full bars sink behind the bottom edge.
  const low = maxHeight - minHeight;
  const rising = swingTo(0, low);
  const falling = swingTo(low, 0);

  return (
    <View style={[styles.row, { height: maxHeight }]}>
      {[swing.interpolate(rising), swing.interpolate(falling), lateSwing.interpolate(rising)].map(
        (translateY, index) => (
          <Animated.View
            // biome-ignore lint/suspicious/noArrayIndexKey: three bars that never change places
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
