import { useLoopingValue } from 'native-features/src/components/useLoopingValue';
import { rpx } from 'native-features/src/core/theme/rpx';
import { Animated, Easing, type StyleProp, type ViewStyle } from 'react-native';

/** Pages that load faster show no animation. */
const PULSE_DELAY_MS = 500;
const PULSE_MS = 1600;

const ease = Easing.inOut(Easing.ease);
const easeUpAndDown = (progress: number) => ease(progress < 0.5 ? 2 * progress : 2 - 2 * progress);

type SkeletonItemProps = {
  /** In design units, or a percentage of the parent. */
  width?: number | `${number}%`;
  height?: number;
  borderRadius?: number;
  /** Milliseconds by which the pulse starts later. */
  delay?: number;
  style?: StyleProp<ViewStyle>;
};

/** A grey placeholder for a text or an image. */
export function SkeletonItem({ width = '100%', height = 32, borderRadius = 8, delay = 0, style }: SkeletonItemProps) {
  const pulse = useLoopingValue({ duration: PULSE_MS, easing: easeUpAndDown, delay: PULSE_DELAY_MS + delay });
  const itemStyle = {
    width: typeof width === 'number' ? rpx(width) : width,
    height: rpx(height) || 1,
    borderRadius: rpx(borderRadius),
    backgroundColor: '#E0E0E0',
    opacity: pulse.interpolate({ inputRange: [0, 1], outputRange: [0.3, 0.8] }),
  };
  return <Animated.View style={[itemStyle, style]} />;
}
