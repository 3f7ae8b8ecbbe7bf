import { watchKeyboardHeight } from 'platform/src/keyboard/keyboard';
import { useContext, useEffect, useState } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

/** The height that the keyboard covers. Always 0 in browsers, which scroll text fields into view by themselves. */
export function useKeyboardHeight() {
  const [height, setHeight] = useState(0);
  useEffect(() => watchKeyboardHeight(setHeight), []);
  return height;
}

/** The height that the keyboard covers above the bottom inset, for content that already ends above the inset. */
export function useKeyboardHeightAboveInset() {
  const bottom = useContext(SafeAreaInsetsContext)?.bottom ?? 0;
  return Math.max(0, useKeyboardHeight() - bottom);
}
