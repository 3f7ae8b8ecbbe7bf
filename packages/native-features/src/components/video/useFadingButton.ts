import { useRef, useState } from 'react';
import { Animated } from 'react-native';
import { useAnimatedValue } from '../useAnimatedValue';

const FADE_MS = 200;

/** A button that fades in and out, and gives way a little under the finger. */
export function useFadingButton() {
  const [isVisible, setVisible] = useState(true);
  const isLeaving = useRef(false);
  const presence = useAnimatedValue(1);
  const pressure = useAnimatedValue(1);

  const fadeTo = (toValue: number) => Animated.timing(presence, { toValue, duration: FADE_MS, useNativeDriver: true });

  return {
    isVisible,
    show() {
      if (isVisible && !isLeaving.current) return;
      isLeaving.current = false;
      setVisible(true);
      presence.setValue(0);
      fadeTo(1).start();
    },
    hide() {
      isLeaving.current = true;
      fadeTo(0).start(({ finished }) => {
        if (finished) setVisible(false);
      });
    },
    pressIn: () => Animated.spring(pressure, { toValue: 0.9, useNativeDriver: true }).start(),
    pressOut: () => Animated.spring(pressure, { toValue: 1, friction: 3, useNativeDriver: true }).start(),
    style: {
      opacity: presence,
      transform: [{ scale: presence.interpolate({ inputRange: [0, 1], outputRange: [0.8, 1] }) }, { scale: pressure }],
    },
  };
}
