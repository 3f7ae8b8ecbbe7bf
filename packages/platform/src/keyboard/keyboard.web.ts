// A browser moves the focused field into view by itself.
export { Fragment as KeyboardProvider } from 'react';
export { ScrollView as KeyboardAwareScrollView } from 'react-native';
export const useScrollAboveKeyboard = (_getView: () => unknown) => {};
export const watchKeyboardHeight = (_listener: (height: number) => void) => () => {};
// It also takes the focus from a field by itself, and reports a press on the field as one on what lies around it.
export const dismissKeyboard = () => {};
