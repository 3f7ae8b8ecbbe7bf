import { type RefObject, useEffect, useRef } from 'react';
import type { ScrollViewInstance } from 'react-native';

/**
 * After a swipe, the browser scrolls to the next page by itself and overrides all other page changes. `runAfterSwipe`
 * therefore delays a page change until the end of the swipe. If there are several, only the last one runs.
 */
export function useSwipeEnd(scroll: RefObject<ScrollViewInstance | null>) {
  const touch = useRef<'none' | 'started' | 'swiped'>('none');
  const pendingPageChange = useRef<(() => void) | null>(null);

  useEffect(() => {
    const node = scroll.current?.getScrollableNode() as unknown as HTMLElement;
    function handleScrollEnd() {
      touch.current = 'none';
      pendingPageChange.current?.();
      pendingPageChange.current = null;
    }
    node.addEventListener('scrollend', handleScrollEnd);
    return () => node.removeEventListener('scrollend', handleScrollEnd);
  }, [scroll]);

  return {
    handleTouchStart() {
      touch.current = 'started';
    },
    handleScroll() {
      if (touch.current === 'started') touch.current = 'swiped';
    },
    runAfterSwipe(changePage: () => void) {
      // Older browsers have no `scrollend` event.
      if (touch.current === 'swiped' && 'onscrollend' in window) pendingPageChange.current = changePage;
      else changePage();
    },
    isPageChangePending: () => pendingPageChange.current !== null,
  };
}
