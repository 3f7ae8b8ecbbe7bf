// Browsers scroll to the focused field by themselves.
export { Fragment as KeyboardProvider } from 'react';
export { ScrollView as KeyboardAwareScrollView } from 'react-native';
export const useScrollAboveKeyboard = (_getView: () => unknown) => {};
export const watchKeyboardHiding = (_listener: () => void) => () => {};
export const watchKeyboardHeight = (_listener: (height: number) => void) => () => {};
// Browsers also remove the focus by themselves. They report a press on a field to the views around it too, which would
// then close the keyboard.
export const dismissKeyboard = () => {};
