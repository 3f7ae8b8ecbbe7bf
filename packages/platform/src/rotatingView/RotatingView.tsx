import { useEffect } from 'react';
import { Animated, Easing, useAnimatedValue } from 'react-native';
import type { RotatingViewProps } from './RotatingView.types';

/** Turns about its middle without end. The phone does it without the app's help. */
export function RotatingView({ duration, isTurning = true, style, children }: RotatingViewProps) {
  const turn = useAnimatedValue(0);
  useEffect(() => {
    if (!isTurning) return;
    turn.setValue(0);
    const turning = Animated.loop(
      Animated.timing(turn, { toValue: 1, duration, easing: Easing.linear, useNativeDriver: true }),
    );
    turning.start();
    return () => turning.stop();
  }, [turn, duration, isTurning]);

  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  return <Animated.View style={[style, { transform: [{ rotate }] }]}>{children}</Animated.View>;
}
