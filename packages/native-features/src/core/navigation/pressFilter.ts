import type { GestureResponderEvent } from 'react-native';
import { getNavigationState, isInFront } from './navigationStack';

// Which presses count. Thumbs are impatient: what is slow is pressed twice, and the second press hits whatever has come
// to lie there meanwhile.

/** Taps in one place that follow each other faster are the halves of a double tap. */
export const DOUBLE_TAP_MS = 400;
const FINGER_SIZE = 40;
/** Hammering a control runs it once, until it has been left alone for so long. */
export const DEBOUNCE_MS = 500;
/** The same for what takes longer to show that it has begun, like saving into the album or another app. */
export const LONG_DEBOUNCE_MS = 800;
/** After so long a page that did not come holds up no other. */
const PAGE_WAY_MS = 1000;

export type Press = {
  /** Stays the same object for as long as the control is there. */
  control: { pressedAt?: number };
  /** The one that the control belongs to. */
  page?: string;
  hammeringMs: number;
  at: number;
  /** Absent for presses without a finger, like those of a screen reader. */
  place?: { x: number; y: number };
};

function isDoubleTap(first: Press, second: Press) {
  if (!first.place || !second.place || Math.abs(second.at - first.at) >= DOUBLE_TAP_MS) return false;
  return Math.hypot(second.place.x - first.place.x, second.place.y - first.place.y) < FINGER_SIZE;
}

/** Why a press does nothing. Undefined: it counts. */
export function getIgnoreReason(press: Press, last?: Press) {
  const { control, page, hammeringMs, at } = press;
  if (!isInFront(page)) return 'its page slides away';
  if (last && last.control !== control && isDoubleTap(last, press)) return 'meant for another control';
  if (control.pressedAt !== undefined && Math.abs(at - control.pressedAt) < hammeringMs) return 'hammered';
  return undefined;
}

let last: Press | undefined;

/** Takes note of a press, and tells whether it counts. */
export function acceptPress(touched: Pick<Press, 'control' | 'page' | 'hammeringMs'>, event?: GestureResponderEvent) {
  const { pageX: x, pageY: y, timestamp } = event?.nativeEvent ?? {};
  // The finger's own time, as a busy phone hears late. Browsers have only that of the event.
  const at = timestamp ?? event?.timeStamp ?? Date.now();
  const press: Press = { ...touched, at, place: x && y ? { x, y } : undefined };
  const mistake = getIgnoreReason(press, last);
  // However often it is repeated, it stays meant for the control that it began on.
  if (last && mistake === 'meant for another control') press.control = last.control;
  press.control.pressedAt = at;
  last = press;
  return !mistake;
}

let way: { from?: object; at: number } = { at: 0 };

/** Whether a page may open now. Of two cards that are hit at once, the first one's page is on its way already. */
export function acceptNavigation() {
  const from = getNavigationState();
  if (from && from === way.from && Date.now() - way.at < PAGE_WAY_MS) return false;
  way = { from, at: Date.now() };
  return true;
}
