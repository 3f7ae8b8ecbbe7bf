import { useLoopingValue } from 'native-features/src/components/useLoopingValue';
import { rpx } from 'native-features/src/core/theme/rpx';
import { Animated, Easing, type StyleProp, type ViewStyle } from 'react-native';

/** A page that is there by then shows no movement at all. */
const PULSE_STARTS_MS = 500;
const PULSE_MS = 1600;

const ease = Easing.inOut(Easing.ease);
const upAndDown = (share: number) => ease(share < 0.5 ? 2 * share : 2 - 2 * share);

type SkeletonItemProps = {
  /** In design units, or a share of the enclosing box. */
  width?: number | `${number}%`;
  height?: number;
  borderRadius?: number;
  /** How much later than the first blocks it begins to pulse, in milliseconds. */
  delay?: number;
  style?: StyleProp<ViewStyle>;
};

/** A grey block that stands for a text or a picture. */
export function SkeletonItem({ width = '100%', height = 32, borderRadius = 8, delay = 0, style }: SkeletonItemProps) {
  const pulse = useLoopingValue({ duration: PULSE_MS, easing: upAndDown, delay: PULSE_STARTS_MS + delay });
  const look = {
    width: typeof width === 'number' ? rpx(width) : width,
    height: rpx(height) || 1,
    borderRadius: rpx(borderRadius),
    backgroundColor: '#E0E0E0',
    opacity: pulse.interpolate({ inputRange: [0, 1], outputRange: [0.3, 0.8] }),
  };
  return <Animated.View style={[look, style]} />;
}
