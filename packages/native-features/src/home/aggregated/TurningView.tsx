import { useEffect } from 'react';
import { Animated, Easing } from 'react-native';
import { useAnimatedValue } from '../../components/useAnimatedValue';
import type { TurningViewProps } from './TurningView.types';

/** A square that turns about its middle. The phone does it without the app's help. */
export function TurningView({ duration, isTurning, left, top, size, children }: TurningViewProps) {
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
  return (
    <Animated.View
      pointerEvents="none"
      style={{ position: 'absolute', left, top, width: size, height: size, transform: [{ rotate }] }}
    >
      {children}
    </Animated.View>
  );
}
