import { fireEvent, render, screen } from '@testing-library/react-native';
import type { GestureResponderEvent } from 'react-native';
import { isSecondTap, PressableDebounce } from './PressableDebounce';

const tap = (timestamp: number, pageX = 40) =>
  ({ nativeEvent: { pageX, pageY: 10, timestamp } }) as GestureResponderEvent;

test('the second half of a double tap is known by when the finger came down, however late it is heard', async () => {
  await render(<PressableDebounce accessibilityRole="button" />);
  await fireEvent.press(screen.getByRole('button'), tap(1000));
  expect([tap(1200), tap(1900), tap(1200, 200)].map(isSecondTap)).toEqual([true, false, false]);
});
