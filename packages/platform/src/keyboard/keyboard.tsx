import { createContext, type ReactNode, use, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Keyboard, Platform, StyleSheet, View, type ViewInstance } from 'react-native';
import {
  KeyboardController,
  KeyboardEvents,
  KeyboardAwareScrollView as NativeForm,
  type KeyboardAwareScrollViewProps as NativeFormProps,
  type KeyboardAwareScrollViewRef as NativeFormRef,
  KeyboardProvider as NativeKeyboardProvider,
  useWindowDimensions,
} from 'react-native-keyboard-controller';

/** Scrolls the surrounding form down. */
const ScrollBy = createContext((_distance: number) => {});

/** A form that scrolls its focused field above the keyboard. */
export function KeyboardAwareScrollView(props: NativeFormProps) {
  const form = useRef<NativeFormRef>(null);
  const offset = useRef(0);
  const [scrollBy] = useState(
    () => (distance: number) => form.current?.scrollTo({ y: offset.current + distance, animated: true }),
  );
  return (
    <ScrollBy value={scrollBy}>
      <NativeForm
        ref={form}
        onScroll={({ nativeEvent }) => {
          offset.current = nativeEvent.contentOffset.y;
        }}
        {...props}
      />
    </ScrollBy>
  );
}

/**
 * Scrolls a view above the keyboard. Only for documents and for fields that scroll themselves, as the form ignores those.
 * `getView` returns null while the view has no focus.
 */
export function useScrollAboveKeyboard(getView: () => Pick<ViewInstance, 'measureInWindow'> | null) {
  const scrollBy = use(ScrollBy);
  const { height } = useWindowDimensions();
  const scrollIntoView = useEffectEvent((keyboardHeight: number) => {
    getView()?.measureInWindow((_x, y, _width, viewHeight) => {
      const hiddenHeight = y + viewHeight - (height - keyboardHeight);
      if (hiddenHeight > 0) scrollBy(hiddenHeight);
    });
  });
  useEffect(() => {
    const subscription = KeyboardEvents.addListener('keyboardDidShow', (keyboard) => scrollIntoView(keyboard.height));
    return () => subscription.remove();
  }, []);
}

/** Each removes the focus from the fields of one `DocumentView`, which React Native can't do. */
export const documentBlurHandlers = new Set<() => void>();

function blurDocuments() {
  for (const blur of documentBlurHandlers) blur();
}

/** A touch outside a document closes its keyboard. */
export const KeyboardProvider = ({ children }: { children: ReactNode }) => (
  <NativeKeyboardProvider>
    <View style={styles.app} onTouchStart={blurDocuments}>
      {children}
    </View>
  </NativeKeyboardProvider>
);

const styles = StyleSheet.create({ app: { flex: 1 } });

export const dismissKeyboard = () => Keyboard.dismiss();

/**
 * Calls the listener when the user hides the keyboard with Android's back key, as the field then keeps its focus. An
 * iPhone removes the focus itself, and reports a hidden keyboard also while the user types on a Bluetooth keyboard.
 */
export function watchKeyboardHiding(listener: () => void) {
  if (Platform.OS === 'ios') return () => {};
  // Not `keyboardDidHide`, which Android also sends after a docked keyboard has become a floating one of height 0.
  const subscription = KeyboardEvents.addListener('keyboardWillHide', () => listener());
  return () => subscription.remove();
}

/**
 * Calls the listener with the height of the keyboard, now and on every change. On Android, React Native's own events are
 * missing for keyboards in a modal, and their height excludes the navigation bar.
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
