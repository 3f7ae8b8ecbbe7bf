import { createContext, type ReactNode, use, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Keyboard, StyleSheet, View, type ViewInstance } from 'react-native';
import {
  KeyboardController,
  KeyboardEvents,
  KeyboardAwareScrollView as NativeForm,
  type KeyboardAwareScrollViewProps as NativeFormProps,
  type KeyboardAwareScrollViewRef as NativeFormRef,
  KeyboardProvider as NativeKeyboardProvider,
  useWindowDimensions,
} from 'react-native-keyboard-controller';

/** Scrolls the form around a field on by so much. */
const ScrollOn = createContext((_distance: number) => {});

/** A form that keeps above the keyboard what is written into. */
export function KeyboardAwareScrollView(props: NativeFormProps) {
  const form = useRef<NativeFormRef>(null);
  const offset = useRef(0);
  const [scrollOn] = useState(
    () => (distance: number) => form.current?.scrollTo({ y: offset.current + distance, animated: true }),
  );
  return (
    <ScrollOn value={scrollOn}>
      <NativeForm
        ref={form}
        onScroll={({ nativeEvent }) => {
          offset.current = nativeEvent.contentOffset.y;
        }}
        {...props}
      />
    </ScrollOn>
  );
}

/**
 * The form knows only fields that lie in it directly. A document, and a field with a scroll area of its own, come above
 * the keyboard by this. `getView` gives what is to be seen, as long as the keyboard writes there.
 */
export function useScrollAboveKeyboard(getView: () => Pick<ViewInstance, 'measureInWindow'> | null) {
  const scrollOn = use(ScrollOn);
  const { height } = useWindowDimensions();
  const reveal = useEffectEvent((keyboardHeight: number) => {
    getView()?.measureInWindow((_x, y, _width, viewHeight) => {
      const hidden = y + viewHeight - (height - keyboardHeight);
      if (hidden > 0) scrollOn(hidden);
    });
  });
  useEffect(() => {
    const subscription = KeyboardEvents.addListener('keyboardDidShow', (keyboard) => reveal(keyboard.height));
    return () => subscription.remove();
  }, []);
}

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
