import { useRef, useState } from 'react';
import type { GestureResponderEvent, LayoutChangeEvent } from 'react-native';
import { type SliderRange, toValue } from './sliderRange';

/** Pixels. A resting finger also moves slightly. */
const MIN_SLIDE_DISTANCE = 3;
/** Pixels. A touch that moves further up or down is not a tap. */
const MAX_TAP_DISTANCE = 10;

export type SlidingOptions = {
  value: number;
  range: SliderRange;
  thumbSize: number;
  disabled: boolean;
  /** Called when the touch starts. `onSlidingComplete` always follows. */
  onSlidingStart?: () => void;
  onValueChange?: (value: number) => void;
  onSlidingComplete?: (value: number) => void;
};

/**
 * A touch that first moves sideways changes the value. One that first moves up or down scrolls the page. The inner area
 * handles taps and allows scrolling. The outer area takes over for sliding, and then blocks scrolling.
 */
export function useSliding(options: SlidingOptions) {
  const { value, range, thumbSize, disabled, onSlidingStart, onValueChange, onSlidingComplete } = options;
  const [touchValue, setTouchValue] = useState<number | null>(null);
  const width = useRef(0);
  const touch = useRef({ trackLeft: 0, x: 0, y: 0, value, isSliding: false });

  const startTouch = ({ nativeEvent: { pageX, pageY, locationX } }: GestureResponderEvent) => {
    touch.current = { trackLeft: pageX - locationX + thumbSize / 2, x: pageX, y: pageY, value, isSliding: false };
    setTouchValue(value);
    onSlidingStart?.();
  };
  const slideTo = (pageX: number) => {
    const next = toValue((pageX - touch.current.trackLeft) / (width.current - thumbSize), range);
    if (next === touch.current.value) return;
    touch.current.value = next;
    setTouchValue(next);
    onValueChange?.(next);
  };
  const endTouch = () => {
    setTouchValue(null);
    onSlidingComplete?.(touch.current.value);
  };
  const isHorizontalMove = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    const distance = Math.abs(pageX - touch.current.x);
    return distance > MIN_SLIDE_DISTANCE && distance > Math.abs(pageY - touch.current.y);
  };

  return {
    shownValue: touchValue ?? value,
    isTouched: touchValue !== null,
    slideArea: {
      onMoveShouldSetResponder: (event: GestureResponderEvent) => {
        touch.current.isSliding = !disabled && isHorizontalMove(event);
        return touch.current.isSliding;
      },
      // Prevents native scroll views from taking over the touch.
      onResponderGrant: () => true,
      onResponderTerminationRequest: () => false,
      onResponderMove: ({ nativeEvent }: GestureResponderEvent) => slideTo(nativeEvent.pageX),
      onResponderRelease: ({ nativeEvent }: GestureResponderEvent) => {
        slideTo(nativeEvent.pageX);
        endTouch();
      },
      onResponderTerminate: endTouch,
    },
    tapArea: {
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
        width.current = nativeEvent.layout.width;
      },
      onStartShouldSetResponder: () => !disabled,
      onResponderGrant: startTouch,
      onResponderRelease: ({ nativeEvent }: GestureResponderEvent) => {
        if (Math.abs(nativeEvent.pageY - touch.current.y) < MAX_TAP_DISTANCE) slideTo(touch.current.x);
        endTouch();
      },
      onResponderTerminate: () => {
        if (!touch.current.isSliding) endTouch();
      },
    },
  };
}
