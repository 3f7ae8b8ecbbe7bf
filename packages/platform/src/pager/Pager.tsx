import { Children, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import {
  Dimensions,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  type ScrollViewInstance,
  View,
} from 'react-native';
import type { PagerProps } from './Pager.types';
import { useSwipeEnd } from './useSwipeEnd';

/**
 * Pages that the user swipes horizontally. Unlike Android's own pager, a `ScrollView` leaves swipes to a horizontal list
 * inside a page (if the list has `nestedScrollEnabled`).
 */
export function Pager({ ref, initialPage = 0, onScroll, onPageSelected, style, children }: PagerProps) {
  const scroll = useRef<ScrollViewInstance>(null);
  const page = useRef(initialPage);
  // Most pagers are as wide as the screen. Starting with that width shows the page in the first frame.
  const [width, setWidth] = useState(() => Dimensions.get('window').width);
  const [initialOffset] = useState({ x: initialPage * width, y: 0 });

  const { handleTouchStart, handleScroll, runAfterSwipe, isPageChangePending } = useSwipeEnd(scroll);
  function goToPage(index: number, animated: boolean) {
    // The layout effect below scrolls to the page once the width is known.
    if (width === 0) page.current = index;
    else runAfterSwipe(() => scroll.current?.scrollTo({ x: index * width, animated }));
  }
  useImperativeHandle(ref, () => ({
    setPage: (index) => goToPage(index, true),
    setPageWithoutAnimation: (index) => goToPage(index, false),
  }));

  // After a change of the width, as in a rotation, the old offset would be between two pages.
  useLayoutEffect(() => {
    if (width > 0) scroll.current?.scrollTo({ x: page.current * width, animated: false });
  }, [width]);

  function reportScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    // Browsers send the last event late, even after the pager was unmounted.
    if (width === 0 || !scroll.current) return;
    handleScroll();
    const position = nativeEvent.contentOffset.x / width;
    onScroll?.(position);
    const nearest = Math.round(position);
    if (nearest === page.current || isPageChangePending()) return;
    page.current = nearest;
    onPageSelected?.(nearest);
  }

  return (
    <View
      style={style}
      onTouchStart={handleTouchStart}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      <ScrollView
        ref={scroll}
        horizontal
        pagingEnabled
        contentOffset={initialOffset}
        bounces={false}
        keyboardShouldPersistTaps="handled"
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={reportScroll}
      >
        {Children.map(children, (child) => (
          // In browsers the `ScrollView` wraps each page in a view, which the page has to fill exactly.
          <View style={{ width, flexGrow: 1, flexShrink: 1 }}>{child}</View>
        ))}
      </ScrollView>
    </View>
  );
}
