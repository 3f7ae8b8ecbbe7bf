import { type ReactNode, useRef } from 'react';
import {
  type GestureResponderEvent,
  type Insets,
  type StyleProp,
  TouchableOpacity,
  type TouchableOpacityProps,
  type ViewStyle,
} from 'react-native';
import { isInFront, useOwnPage } from '../core/pagesInFront';

const DEFAULT_DELAY_MS = 500;
const DOUBLE_TAP_MS = 400;
const FINGER_SIZE = 40;

type Tap = { at: number; x: number; y: number };

let lastTap: Tap | null = null;

/** Null for presses without a finger, like those of a screen reader. Timed by the finger: a busy phone hears late. */
function toTap(event?: GestureResponderEvent): Tap | null {
  if (!event?.nativeEvent?.pageX) return null;
  // Browsers have no time of the touch itself.
  const { pageX, pageY, timestamp = event.timeStamp } = event.nativeEvent;
  return { at: timestamp, x: pageX, y: pageY };
}

/** Whether a tap is the second half of one that opened something there: it was not meant for what opened. */
export function isSecondTap(event: GestureResponderEvent) {
  const tap = toTap(event);
  if (!tap || !lastTap) return false;
  return tap.at - lastTap.at < DOUBLE_TAP_MS && Math.hypot(tap.x - lastTap.x, tap.y - lastTap.y) < FINGER_SIZE;
}

export type PressableDebounceProps = Omit<TouchableOpacityProps, 'onPress' | 'hitSlop' | 'style'> & {
  onPress?: () => void;
  delay?: number;
  hitSlop?: number | Insets;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** Every press starts the wait anew, so hammering a button runs it once. A page that slides away takes none. */
function useDebouncedPress(onPress: (() => void) | undefined, delay: number) {
  const page = useOwnPage();
  const lastPress = useRef(Number.NEGATIVE_INFINITY);
  return (event?: GestureResponderEvent) => {
    const now = Date.now();
    const isFirst = now - lastPress.current >= delay;
    lastPress.current = now;
    lastTap = toTap(event);
    if (isFirst && isInFront(page)) onPress?.();
  };
}

/** A touch area that swallows repeated taps. */
export function PressableDebounce({
  onPress,
  delay = DEFAULT_DELAY_MS,
  activeOpacity = 0.8,
  hitSlop,
  style,
  children,
  ...rest
}: PressableDebounceProps) {
  const press = useDebouncedPress(onPress, delay);
  const margins =
    typeof hitSlop === 'number' ? { top: hitSlop, bottom: hitSlop, left: hitSlop, right: hitSlop } : hitSlop;

  return (
    <TouchableOpacity {...rest} activeOpacity={activeOpacity} onPress={press} hitSlop={margins} style={style}>
      {children}
    </TouchableOpacity>
  );
}
