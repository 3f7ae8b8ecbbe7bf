import { useEffect } from 'react';
import { Animated, type ColorValue, Easing, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { rpx } from '../../core/rpx';
import { useAnimatedValue } from '../useAnimatedValue';

const SWING_MS = 300;
const THIRD_BAR_DELAY_MS = 150;
const EASING = Easing.bezier(0.25, 0.1, 0.25, 1);

type AudioPlayingProps = {
  style?: StyleProp<ViewStyle>;
  color?: ColorValue;
  minHeight?: number;
  maxHeight?: number;
  /** Of one bar. */
  width?: number;
  gap?: number;
};

/** Goes from 0 to 1 and back as long as it is shown. */
function useSwing(delay: number) {
  const swing = useAnimatedValue(0);
  useEffect(() => {
    const leg = (toValue: number) =>
      Animated.timing(swing, { toValue, duration: SWING_MS, easing: EASING, useNativeDriver: true });
    const animation = Animated.loop(Animated.sequence([leg(1), leg(0)]));
    const timer = setTimeout(() => animation.start(), delay);
    return () => {
      clearTimeout(timer);
      animation.stop();
    };
  }, [swing, delay]);
  return swing;
}

/** Three bouncing bars beside the sound that plays. */
export function AudioPlaying({
  style,
  color = '#27CBCF',
  minHeight = rpx(8),
  maxHeight = rpx(18),
  width = rpx(3),
  gap = rpx(5),
}: AudioPlayingProps) {
  const swing = useSwing(0);
  const lateSwing = useSwing(THIRD_BAR_DELAY_MS);
  // Heights can't be animated off the main thread, so full bars sink behind the bottom edge.
  const low = maxHeight - minHeight;
  const rising = { inputRange: [0, 1], outputRange: [low, 0] };
  const falling = { inputRange: [0, 1], outputRange: [0, low] };

  return (
    <View style={[styles.row, { height: maxHeight, gap }, style]}>
      {[swing.interpolate(rising), swing.interpolate(falling), lateSwing.interpolate(rising)].map(
        (translateY, index) => (
          <Animated.View
            // biome-ignore lint/suspicious/noArrayIndexKey: three bars that never change places
            key={index}
            style={{ width, height: maxHeight, backgroundColor: color, transform: [{ translateY }] }}
          />
        ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', overflow: 'hidden' } });
