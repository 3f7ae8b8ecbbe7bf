import { useImperativeHandle, useRef } from 'react';
import PagerView from 'react-native-pager-view';
import type { PagerProps } from './Pager.types';

/** Pages side by side, turned by a swipe. */
export function Pager({ ref, initialPage = 0, scrollEnabled, onScroll, onPageSelected, style, children }: PagerProps) {
  const pager = useRef<PagerView>(null);
  useImperativeHandle(ref, () => ({
    setPage: (index) => pager.current?.setPage(index),
    setPageWithoutAnimation: (index) => pager.current?.setPageWithoutAnimation(index),
  }));

  return (
    <PagerView
      ref={pager}
      style={style}
      initialPage={initialPage}
      scrollEnabled={scrollEnabled}
      onPageScroll={({ nativeEvent }) => onScroll?.(nativeEvent.position + nativeEvent.offset)}
      onPageSelected={({ nativeEvent }) => onPageSelected?.(nativeEvent.position)}
    >
      {children}
    </PagerView>
  );
}
