import type { GestureResponderEvent } from 'react-native';
import { acceptPress, DEBOUNCE_MS, getIgnoreReason, type Press } from './pressFilter';

jest.mock('./navigationStack', () => ({ isInFront: (page?: string) => page !== 'left' }));

const button = { pressedAt: 1000 };
const otherButton = {};
const createPress = (time: number, changes: Partial<Press> = {}): Press => ({
  control: button,
  debounceMs: DEBOUNCE_MS,
  time,
  position: { x: 40, y: 700 },
  ...changes,
});

it.each<[string, Press, string | undefined]>([
  ['the same button at once', createPress(1200), 'repeated'],
  ['the same button later', createPress(1500), undefined],
  ['a button without a debounce', createPress(1200, { debounceMs: 0 }), undefined],
  ['another button at the same position, at once', createPress(1120, { control: otherButton }), 'double tap'],
  ['another button at the same position, later', createPress(1400, { control: otherButton }), undefined],
  ['a distant button at once', createPress(1120, { control: otherButton, position: { x: 200, y: 700 } }), undefined],
  [
    'another button by a screen reader, at once',
    createPress(1120, { control: otherButton, position: undefined }),
    undefined,
  ],
  ['a page that is closing', createPress(9000, { page: 'left' }), 'page is closing'],
])('checks a press on %s', (_case, next, reason) => {
  expect(getIgnoreReason(next, createPress(1000))).toBe(reason);
});

it('ignores a series of quick presses on a button that has appeared under the finger', () => {
  const createTouch = (timestamp: number) =>
    ({ nativeEvent: { pageX: 40, pageY: 700, timestamp } }) as GestureResponderEvent;
  const opening = { control: {}, debounceMs: DEBOUNCE_MS };
  const submitting = { control: {}, debounceMs: DEBOUNCE_MS };
  expect(acceptPress(opening, createTouch(5000))).toBe(true);
  expect([5300, 5600, 5900].map((at) => acceptPress(submitting, createTouch(at)))).toEqual([false, false, false]);
  expect(acceptPress(submitting, createTouch(6300))).toBe(true);
});
