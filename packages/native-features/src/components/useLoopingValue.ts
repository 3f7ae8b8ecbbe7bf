import { useEffect } from 'react';
import { Animated, Easing } from 'react-native';
import { useAnimatedValue } from './useAnimatedValue';

type Run = { duration: number; easing?: (share: number) => number; delay?: number };

/** Runs from 0 to 1 again and again. React Native's own loop runs only once in a browser. */
export function useLoopingValue({ duration, easing = Easing.linear, delay = 0 }: Run) {
  const value = useAnimatedValue(0);
  useEffect(() => {
    let isRunning = true;
    const run = () => {
      if (!isRunning) return;
      value.setValue(0);
      Animated.timing(value, { toValue: 1, duration, easing, useNativeDriver: true }).start(run);
    };
    const timer = setTimeout(run, delay);
    return () => {
      isRunning = false;
      clearTimeout(timer);
      value.stopAnimation();
    };
  }, [value, duration, easing, delay]);
  return value;
}
