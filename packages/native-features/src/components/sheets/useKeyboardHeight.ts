import { useEffect, useState } from 'react';
import { Keyboard, Platform } from 'react-native';

const [SHOW, HIDE] =
  Platform.OS === 'ios'
    ? (['keyboardWillShow', 'keyboardWillHide'] as const)
    : (['keyboardDidShow', 'keyboardDidHide'] as const);

/** How much of the screen's bottom the keyboard covers. Always 0 in a browser, which makes room by itself. */
export function useKeyboardHeight() {
  const [height, setHeight] = useState(() => Keyboard.metrics?.()?.height ?? 0);
  useEffect(() => {
    const listeners = [
      Keyboard.addListener(SHOW, ({ endCoordinates }) => setHeight(endCoordinates.height)),
      Keyboard.addListener(HIDE, () => setHeight(0)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);
  return height;
}
