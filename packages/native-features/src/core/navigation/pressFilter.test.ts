import type { GestureResponderEvent } from 'react-native';
import { acceptPress, DEBOUNCE_MS, getIgnoreReason, type Press } from './pressFilter';

jest.mock('./navigationStack', () => ({ isInFront: (page?: string) => page !== 'left' }));

const button = { pressedAt: 1000 };
const below = {};
const press = (at: number, changes: Partial<Press> = {}): Press => ({
  ...{ control: button, hammeringMs: DEBOUNCE_MS, at, place: { x: 40, y: 700 } },
  ...changes,
});

it.each<[string, Press, string | undefined]>([
  ['the same button at once', press(1200), 'hammered'],
  ['the same button later', press(1500), undefined],
  ['a button that may be hammered', press(1200, { hammeringMs: 0 }), undefined],
  ['what lies there by now, at once', press(1120, { control: below }), 'meant for another control'],
  ['what lies there by now, later', press(1400, { control: below }), undefined],
  ['what lies elsewhere, at once', press(1120, { control: below, place: { x: 200, y: 700 } }), undefined],
  ['what lies there by now, without a finger', press(1120, { control: below, place: undefined }), undefined],
  ['a page that was left', press(9000, { page: 'left' }), 'its page slides away'],
])('after a button, a press on %s', (_case, next, mistake) => {
  expect(getIgnoreReason(next, press(1000))).toBe(mistake);
});

it('takes no press of a whole series for what came to lie there, however late it hears of them', () => {
  const touch = (timestamp: number) => ({ nativeEvent: { pageX: 40, pageY: 700, timestamp } }) as GestureResponderEvent;
  const opening = { control: {}, hammeringMs: DEBOUNCE_MS };
  const submitting = { control: {}, hammeringMs: DEBOUNCE_MS };
  expect(acceptPress(opening, touch(5000))).toBe(true);
  expect([5300, 5600, 5900].map((at) => acceptPress(submitting, touch(at)))).toEqual([false, false, false]);
  expect(acceptPress(submitting, touch(6300))).toBe(true);
});
