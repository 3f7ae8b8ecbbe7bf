import { useEffect } from 'react';
import { Animated, Easing, useAnimatedValue } from 'react-native';
import type { RotatingViewProps } from './RotatingView.types';

/** Rotates endlessly. The native animation stays smooth while JavaScript is busy. */
export function RotatingView({ duration, isRotating = true, style, children }: RotatingViewProps) {
  const progress = useAnimatedValue(0);
  useEffect(() => {
    if (!isRotating) return;
    progress.setValue(0);
    const animation = Animated.loop(
      Animated.timing(progress, { toValue: 1, duration, easing: Easing.linear, useNativeDriver: true }),
    );
    animation.start();
    return () => animation.stop();
  }, [progress, duration, isRotating]);

  const rotate = progress.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  return <Animated.View style={[style, { transform: [{ rotate }] }]}>{children}</Animated.View>;
}
