import { Animated, type ColorValue, Easing, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { rpx } from '../../core/theme/rpx';
import { useLoopingValue } from '../useLoopingValue';

const DOTS = [0, 1, 2];
/** The dots light up one after the other; then all stay lit for as long as one takes. */
const BEATS = DOTS.length + 1;
// The native side can't ease a part of a movement, so the curve is given by points.
const CURVE = [0, 0.2, 0.4, 0.6, 0.8, 1];
const easeInOut = Easing.inOut(Easing.ease);

type LoadingDotsProps = {
  color?: ColorValue;
  /** How long one dot takes to light up, in milliseconds. */
  duration?: number;
  size?: number;
  gap?: number;
  containerStyle?: StyleProp<ViewStyle>;
};

/** Three flashing dots, for waiting within a line or button. */
export function LoadingDots({
  color = '#fff',
  duration = 330,
  size = rpx(12),
  gap = rpx(8),
  containerStyle,
}: LoadingDotsProps) {
  const cycle = useLoopingValue({ duration: BEATS * duration });

  return (
    <View style={[styles.row, { gap }, containerStyle]}>
      {DOTS.map((dot) => {
        const opacity = cycle.interpolate({
          inputRange: CURVE.map((point) => (dot + point) / BEATS),
          outputRange: CURVE.map(easeInOut),
          extrapolate: 'clamp',
        });
        const look = { width: size, height: size, borderRadius: size / 2, backgroundColor: color, opacity };
        return <Animated.View key={dot} style={look} />;
      })}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center' } });
