import isEqual from 'fast-deep-equal';
import { useDeferredValue, useEffect, useRef, useState } from 'react';
import {
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  useWindowDimensions,
} from 'react-native';
import { getSectionVisibilities } from './sectionsInView';

export function useSectionsInView(heights: number[]) {
  const { height } = useWindowDimensions();
  // `start`: the top of the first section, estimated for the first frame.
  const scroll = useRef({ start: height / 3, offset: 0 });
  const getVisibilities = () => getSectionVisibilities(heights, scroll.current.offset - scroll.current.start, height);
  const [visibilities, setVisibilities] = useState(getVisibilities);
  const [hasScrolled, setScrolled] = useState(false);

  function update() {
    const next = getVisibilities();
    setVisibilities((current) => (isEqual(current, next) ? current : next));
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: scroll and layout events call `update` themselves
  useEffect(update, [height, heights]);

  // Sections on the screen are rendered at once. Those near it follow in a deferred render, which touches interrupt.
  const deferred = useDeferredValue(visibilities, []);
  const canRender = (index: number) => (deferred[index] ?? 'far') !== 'far';

  return {
    visibilities: visibilities.map((visibility, index) =>
      visibility === 'near' && !canRender(index) ? 'far' : visibility,
    ),
    hasScrolled,
    measureStart({ nativeEvent }: LayoutChangeEvent) {
      scroll.current.start = nativeEvent.layout.y;
      update();
    },
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      scroll.current.offset = nativeEvent.contentOffset.y;
      setScrolled(true);
      update();
    },
  };
}
