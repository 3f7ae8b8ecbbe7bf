import { useState } from 'react';
import { Animated } from 'react-native';

/** React Native's own hook is missing in browsers. */
export const useAnimatedValue = (initial: number) => useState(() => new Animated.Value(initial))[0];
