import type { ReactNode } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import {
  KeyboardController,
  KeyboardEvents,
  KeyboardProvider as NativeKeyboardProvider,
} from 'react-native-keyboard-controller';

export { KeyboardAwareScrollView } from 'react-native-keyboard-controller';

/** React Native knows only its own fields. Documents on a page say here how the caret leaves theirs. */
export const documentFields = new Set<() => void>();

function leaveDocuments() {
  for (const leave of documentFields) leave();
}

/** Any touch beside a document closes its keyboard. */
export const KeyboardProvider = ({ children }: { children: ReactNode }) => (
  <NativeKeyboardProvider>
    <View style={styles.app} onTouchStart={leaveDocuments}>
      {children}
    </View>
  </NativeKeyboardProvider>
);

const styles = StyleSheet.create({ app: { flex: 1 } });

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
