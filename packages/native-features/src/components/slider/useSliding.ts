import { useRef, useState } from 'react';
import type { GestureResponderEvent, LayoutChangeEvent } from 'react-native';
import { type SliderRange, toValue } from './sliderRange';

/** A finger that rests never lies quite still. */
const SLOP = 3;
/** A finger that moved this far did not tap. */
const TAP_REACH = 10;

export type SlidingOptions = {
  value: number;
  range: SliderRange;
  thumbSize: number;
  disabled: boolean;
  /** The finger went down. `onSlidingComplete` follows in any case. */
  onSlidingStart?: () => void;
  onValueChange?: (value: number) => void;
  onSlidingComplete?: (value: number) => void;
};

/**
 * Follows a finger along the track. One that moves sideways slides, also when it strays up or down later; one that
 * moves up or down first scrolls the page and changes nothing. That takes two areas: the inner one waits for a tap
 * and gives way to scrolling, the outer one takes over for sliding and lets nobody in.
 */
export function useSliding(options: SlidingOptions) {
  const { value, range, thumbSize, disabled, onSlidingStart, onValueChange, onSlidingComplete } = options;
  const [heldValue, setHeldValue] = useState<number | null>(null);
  const width = useRef(0);
  const touch = useRef({ trackLeft: 0, x: 0, y: 0, value, isSliding: false });

  const begin = ({ nativeEvent: { pageX, pageY, locationX } }: GestureResponderEvent) => {
    touch.current = { trackLeft: pageX - locationX + thumbSize / 2, x: pageX, y: pageY, value, isSliding: false };
    setHeldValue(value);
    onSlidingStart?.();
  };
  const slideTo = (pageX: number) => {
    const next = toValue((pageX - touch.current.trackLeft) / (width.current - thumbSize), range);
    if (next === touch.current.value) return;
    touch.current.value = next;
    setHeldValue(next);
    onValueChange?.(next);
  };
  const end = () => {
    setHeldValue(null);
    onSlidingComplete?.(touch.current.value);
  };
  const isSidewards = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    const distance = Math.abs(pageX - touch.current.x);
    return distance > SLOP && distance > Math.abs(pageY - touch.current.y);
  };

  return {
    shownValue: heldValue ?? value,
    isHeld: heldValue !== null,
    slideArea: {
      onMoveShouldSetResponder: (event: GestureResponderEvent) => {
        touch.current.isSliding = !disabled && isSidewards(event);
        return touch.current.isSliding;
      },
      // Keeps scroll views from taking the finger back.
      onResponderGrant: () => true,
      onResponderTerminationRequest: () => false,
      onResponderMove: ({ nativeEvent }: GestureResponderEvent) => slideTo(nativeEvent.pageX),
      onResponderRelease: ({ nativeEvent }: GestureResponderEvent) => {
        slideTo(nativeEvent.pageX);
        end();
      },
      onResponderTerminate: end,
    },
    tapArea: {
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
        width.current = nativeEvent.layout.width;
      },
      onStartShouldSetResponder: () => !disabled,
      onResponderGrant: begin,
      onResponderRelease: ({ nativeEvent }: GestureResponderEvent) => {
        if (Math.abs(nativeEvent.pageY - touch.current.y) < TAP_REACH) slideTo(touch.current.x);
        end();
      },
      onResponderTerminate: () => {
        if (!touch.current.isSliding) end();
      },
    },
  };
}
