import { Animated, type ColorValue, Easing, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { rpx } from '../../core/theme/rpx';
import { useLoopingValue } from '../useLoopingValue';

const DOTS = [0, 1, 2];
/** The dots light up one after another, then all stay lit for one more step. */
const STEPS = DOTS.length + 1;
// The native driver does not support `easing` in `interpolate`, so points approximate the curve.
const CURVE_POINTS = [0, 0.2, 0.4, 0.6, 0.8, 1];
const easeInOut = Easing.inOut(Easing.ease);

type LoadingDotsProps = {
  color?: ColorValue;
  /** Milliseconds in which one dot lights up. */
  duration?: number;
  size?: number;
  gap?: number;
  containerStyle?: StyleProp<ViewStyle>;
};

/** Three flashing dots that show loading within a line or button. */
export function LoadingDots({
  color = '#fff',
  duration = 330,
  size = rpx(12),
  gap = rpx(8),
  containerStyle,
}: LoadingDotsProps) {
  const cycle = useLoopingValue({ duration: STEPS * duration });

  return (
    <View style={[styles.row, { gap }, containerStyle]}>
      {DOTS.map((dot) => {
        const opacity = cycle.interpolate({
          inputRange: CURVE_POINTS.map((point) => (dot + point) / STEPS),
          outputRange: CURVE_POINTS.map(easeInOut),
          extrapolate: 'clamp',
        });
        const style = { width: size, height: size, borderRadius: size / 2, backgroundColor: color, opacity };
        return <Animated.View key={dot} style={style} />;
      })}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center' } });
