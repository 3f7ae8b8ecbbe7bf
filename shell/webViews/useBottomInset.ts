import { useKeyboardHeight } from 'native-features/src/components/sheets/useKeyboardHeight';
import { Platform } from 'react-native';

/**
 * The space below a web page. On Android the keyboard doesn't resize the window, so it would cover text fields of the
 * page. On iOS the web view handles the keyboard.
 */
export function useBottomInset(inset: number) {
  const keyboardHeight = useKeyboardHeight();
  return Platform.OS === 'android' ? Math.max(inset, keyboardHeight) : inset;
}
