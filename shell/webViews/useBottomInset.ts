import { useKeyboardHeight } from 'native-features/src/components/sheets/useKeyboardHeight';
import { Platform } from 'react-native';

/**
 * What a web page leaves free at the window's lower edge. An Android window keeps its size when the keyboard comes, so
 * the page would never learn that its field is covered. An iPhone tells the page itself.
 */
export function useBottomInset(inset: number) {
  const keyboardHeight = useKeyboardHeight();
  return Platform.OS === 'android' ? Math.max(inset, keyboardHeight) : inset;
}
