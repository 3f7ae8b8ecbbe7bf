import { type ReactNode, useEffect } from 'react';
import { Animated, Easing, type StyleProp, type ViewStyle } from 'react-native';
import { useAnimatedValue } from '../../components/useAnimatedValue';

type RotateViewProps = { duration?: number; style?: StyleProp<ViewStyle>; children?: ReactNode };

/** Turns its children without end. Phones do it without the app's help. */
export function RotateView({ duration = 1000, style, children }: RotateViewProps) {
  const turn = useAnimatedValue(0);
  useEffect(() => {
    const turning = Animated.loop(
      Animated.timing(turn, { toValue: 1, duration, easing: Easing.linear, useNativeDriver: true }),
    );
    turning.start();
    return () => turning.stop();
  }, [turn, duration]);

  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  return <Animated.View style={[style, { transform: [{ rotate }] }]}>{children}</Animated.View>;
}
