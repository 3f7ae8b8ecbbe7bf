import { Keyboard } from 'react-native';

export { KeyboardAwareScrollView, KeyboardProvider } from 'react-native-keyboard-controller';

/** For a press beside the fields of a page. */
export const dismissKeyboard = () => Keyboard.dismiss();
