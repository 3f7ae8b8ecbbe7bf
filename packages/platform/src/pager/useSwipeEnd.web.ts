import { type RefObject, useEffect, useRef } from 'react';
import type { ScrollViewInstance } from 'react-native';

/**
 * Once a finger has let go, the browser moves on to the next page by itself, and undoes every other turn on its way.
 * `afterSwipe` runs a turn at once, or when such a swipe has ended. Of several that wait only the last one counts.
 */
export function useSwipeEnd(scroll: RefObject<ScrollViewInstance | null>) {
  const finger = useRef<'none' | 'down' | 'swiped'>('none');
  const waiting = useRef<(() => void) | null>(null);

  useEffect(() => {
    const node = scroll.current?.getScrollableNode() as unknown as HTMLElement;
    function end() {
      finger.current = 'none';
      waiting.current?.();
      waiting.current = null;
    }
    node.addEventListener('scrollend', end);
    return () => node.removeEventListener('scrollend', end);
  }, [scroll]);

  return {
    watchTouch() {
      finger.current = 'down';
    },
    watchScroll() {
      if (finger.current === 'down') finger.current = 'swiped';
    },
    afterSwipe(turn: () => void) {
      // Older browsers don't tell when a swipe ends.
      if (finger.current === 'swiped' && 'onscrollend' in window) waiting.current = turn;
      else turn();
    },
    isTurnWaiting: () => waiting.current !== null,
  };
}
