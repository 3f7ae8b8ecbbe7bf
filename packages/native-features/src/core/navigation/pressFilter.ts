import type { GestureResponderEvent } from 'react-native';
import { getNavigationState, isInFront } from './navigationStack';

// Ignores presses that the user did not intend: a slow button is often pressed twice, and the second press may hit a
// button of the page that has just opened.

/** Two taps at the same position within this time are a double tap. */
export const DOUBLE_TAP_MS = 400;
const FINGER_SIZE = 40;
/** A control only accepts a press if it has not been pressed for this time. */
export const DEBOUNCE_MS = 500;
/** For actions with a late visible effect, like saving to the album or opening another app. */
export const LONG_DEBOUNCE_MS = 800;
/** How long an opening page blocks others from opening. */
const OPENING_MS = 1000;

export type Press = {
  /** Identifies the control: the same object at each of its presses. */
  control: { pressedAt?: number };
  /** The control's page. */
  page?: string;
  debounceMs: number;
  /** In milliseconds. Only differences between presses matter. */
  time: number;
  /** Undefined for presses without a finger, like those of a screen reader. */
  position?: { x: number; y: number };
};

function isDoubleTap(first: Press, second: Press) {
  if (!first.position || !second.position || Math.abs(second.time - first.time) >= DOUBLE_TAP_MS) return false;
  return Math.hypot(second.position.x - first.position.x, second.position.y - first.position.y) < FINGER_SIZE;
}

/** Undefined if the press is accepted. */
export function getIgnoreReason(press: Press, last?: Press) {
  const { control, page, debounceMs, time } = press;
  if (!isInFront(page)) return 'page is closing';
  if (last && last.control !== control && isDoubleTap(last, press)) return 'double tap';
  if (control.pressedAt !== undefined && Math.abs(time - control.pressedAt) < debounceMs) return 'repeated';
  return undefined;
}

let lastPress: Press | undefined;

/** Records a press. Returns false if the control must ignore it. */
export function acceptPress(target: Pick<Press, 'control' | 'page' | 'debounceMs'>, event?: GestureResponderEvent) {
  const { pageX: x, pageY: y, timestamp } = event?.nativeEvent ?? {};
  // The time of the touch, as a busy phone delivers the event late. Browsers only have the time of the event.
  const time = timestamp ?? event?.timeStamp ?? Date.now();
  const press: Press = { ...target, time, position: x && y ? { x, y } : undefined };
  const ignoreReason = getIgnoreReason(press, lastPress);
  // The press was meant for the first control, and so are the quick presses after it.
  if (lastPress && ignoreReason === 'double tap') press.control = lastPress.control;
  press.control.pressedAt = time;
  lastPress = press;
  return !ignoreReason;
}

let lastNavigation: { from?: object; startedAt: number } = { startedAt: 0 };

/** False while another page is opening, for example when two cards are pressed at once. */
export function acceptNavigation() {
  const from = getNavigationState();
  if (from && from === lastNavigation.from && Date.now() - lastNavigation.startedAt < OPENING_MS) return false;
  lastNavigation = { from, startedAt: Date.now() };
  return true;
}
