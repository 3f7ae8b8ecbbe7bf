import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, Dimensions, ScrollView, type ViewInstance } from 'react-native';
import { KeyboardAwareScrollView, useScrollAboveKeyboard } from './keyboard';

const KEYBOARD = 300;
const { height } = Dimensions.get('window');

function Field({ bottom }: { bottom: number }) {
  const measureInWindow: ViewInstance['measureInWindow'] = (callback) => callback(0, bottom - 100, 360, 100);
  useScrollAboveKeyboard(() => ({ measureInWindow }));
  return null;
}

it.each([
  ['behind the keyboard scrolls above it', height - KEYBOARD + 70, [[{ y: 40 + 70, animated: true }]]],
  ['above the keyboard does not scroll', height - KEYBOARD, []],
])('a field %s', async (_case, bottom, scrolls) => {
  const scrollTo = jest.spyOn(ScrollView.prototype, 'scrollTo').mockClear();
  await render(
    <KeyboardAwareScrollView testID="form">
      <Field bottom={bottom} />
    </KeyboardAwareScrollView>,
  );
  await fireEvent(screen.getByTestId('form'), 'scroll', { nativeEvent: { contentOffset: { x: 0, y: 40 } } });
  await act(() => DeviceEventEmitter.emit('keyboardDidShow', { height: KEYBOARD }));
  expect(scrollTo.mock.calls).toEqual(scrolls);
});
