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
 * Pages side by side, turned by a swipe. It is a list that stops at pages: inside one, Android leaves a swipe to the
 * row under the finger (with `nestedScrollEnabled`), while the system's own pager would take it away from the row.
 */
export function Pager({ ref, initialPage = 0, onScroll, onPageSelected, style, children }: PagerProps) {
  const scroll = useRef<ScrollViewInstance>(null);
  const page = useRef(initialPage);
  // Most pagers fill the screen. With a guess, their page is there when the screen is first painted.
  const [width, setWidth] = useState(() => Dimensions.get('window').width);
  const [start] = useState({ x: initialPage * width, y: 0 });

  const { watchTouch, watchScroll, afterSwipe, isTurnWaiting } = useSwipeEnd(scroll);
  function turnTo(index: number, animated: boolean) {
    // The first layout turns to the page itself.
    if (width === 0) page.current = index;
    else afterSwipe(() => scroll.current?.scrollTo({ x: index * width, animated }));
  }
  useImperativeHandle(ref, () => ({
    setPage: (index) => turnTo(index, true),
    setPageWithoutAnimation: (index) => turnTo(index, false),
  }));

  // A new width (first layout, turned phone) would otherwise leave the pager between two pages.
  useLayoutEffect(() => {
    if (width > 0) scroll.current?.scrollTo({ x: page.current * width, animated: false });
  }, [width]);

  function report({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    // In browsers the end of a turn is told late, also when the pager is gone by then.
    if (width === 0 || !scroll.current) return;
    watchScroll();
    const position = nativeEvent.contentOffset.x / width;
    onScroll?.(position);
    const nearest = Math.round(position);
    if (nearest === page.current || isTurnWaiting()) return;
    page.current = nearest;
    onPageSelected?.(nearest);
  }

  return (
    <View style={style} onTouchStart={watchTouch} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <ScrollView
        ref={scroll}
        horizontal
        pagingEnabled
        contentOffset={start}
        bounces={false}
        keyboardShouldPersistTaps="handled"
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={report}
      >
        {Children.map(children, (child) => (
          // Browsers put a frame around it, which it must fill and not outgrow.
          <View style={{ width, flexGrow: 1, flexShrink: 1 }}>{child}</View>
        ))}
      </ScrollView>
    </View>
  );
}
