import { watchKeyboardHeight } from 'platform/src/keyboard/keyboard';
import { useContext, useEffect, useState } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

/** How much of the window's bottom the keyboard covers. Always 0 in a browser, which makes room by itself. */
export function useKeyboardHeight() {
  const [height, setHeight] = useState(0);
  useEffect(() => watchKeyboardHeight(setHeight), []);
  return height;
}

/** For what keeps off the window's lower edge anyway: the keyboard covers that strip as well. */
export function useKeyboardHeightAboveInset() {
  const bottom = useContext(SafeAreaInsetsContext)?.bottom ?? 0;
  return Math.max(0, useKeyboardHeight() - bottom);
}
