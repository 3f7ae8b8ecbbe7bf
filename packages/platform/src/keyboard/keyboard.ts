import { Keyboard } from 'react-native';
import { KeyboardController, KeyboardEvents } from 'react-native-keyboard-controller';

export { KeyboardAwareScrollView, KeyboardProvider } from 'react-native-keyboard-controller';

/** For a press beside the fields of a page. */
export const dismissKeyboard = () => Keyboard.dismiss();

/**
 * Tells how much of the window's bottom the keyboard covers, now and whenever that changes. React Native's own events
 * miss the keyboard of a modal window on Android, and their height leaves the navigation bar out there.
 */
export function watchKeyboardHeight(listener: (height: number) => void) {
  if (KeyboardController.isVisible()) listener(KeyboardController.state().height);
  const shown = (['keyboardWillShow', 'keyboardDidShow'] as const).map((name) =>
    KeyboardEvents.addListener(name, ({ height }) => listener(height)),
  );
  const hidden = (['keyboardWillHide', 'keyboardDidHide'] as const).map((name) =>
    KeyboardEvents.addListener(name, () => listener(0)),
  );
  return () => {
    for (const subscription of [...shown, ...hidden]) subscription.remove();
  };
}
