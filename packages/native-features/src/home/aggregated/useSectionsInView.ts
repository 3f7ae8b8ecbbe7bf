import isEqual from 'fast-deep-equal';
import { useDeferredValue, useEffect, useRef, useState } from 'react';
import {
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  useWindowDimensions,
} from 'react-native';
import { findSectionPlaces } from './sectionsInView';

/** Where each section lies, as the home is scrolled. */
export function useSectionsInView(heights: number[]) {
  const { height } = useWindowDimensions();
  // Until the first section is measured, a guess says what belongs to the first frame.
  const scroll = useRef({ start: height / 3, offset: 0 });
  const find = () => findSectionPlaces(heights, scroll.current.offset - scroll.current.start, height);
  const [places, setPlaces] = useState(find);
  const [hasScrolled, setScrolled] = useState(false);

  function look() {
    const next = find();
    setPlaces((current) => (isEqual(current, next) ? current : next));
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: the rest of what it reads looks by itself
  useEffect(look, [height, heights]);

  // What is on the screen is drawn at once, what is near it in pieces that neither a touch nor a frame waits for.
  const drawn = useDeferredValue(places, []);
  const isDrawn = (section: number) => (drawn[section] ?? 'away') !== 'away';

  return {
    places: places.map((place, section) => (place === 'near' && !isDrawn(section) ? 'away' : place)),
    hasScrolled,
    measureStart({ nativeEvent }: LayoutChangeEvent) {
      scroll.current.start = nativeEvent.layout.y;
      look();
    },
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      scroll.current.offset = nativeEvent.contentOffset.y;
      setScrolled(true);
      look();
    },
  };
}
