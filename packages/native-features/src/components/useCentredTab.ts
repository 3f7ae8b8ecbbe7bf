import { useEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent, ScrollViewInstance } from 'react-native';

type Place = { x: number; width: number };

/** Keeps the active tab in the middle of a scrolling row. The tabs' places count from `start`. */
export function useCentredTab<Id>(activeTab: Id, start = 0) {
  const scroll = useRef<ScrollViewInstance>(null);
  const [rowWidth, setRowWidth] = useState(0);
  const [places, setPlaces] = useState<ReadonlyMap<Id, Place>>(new Map());
  const activePlace = places.get(activeTab);

  useEffect(() => {
    if (!activePlace || rowWidth === 0) return;
    const middle = start + activePlace.x + activePlace.width / 2;
    scroll.current?.scrollTo({ x: Math.max(0, middle - rowWidth / 2), animated: true });
  }, [activePlace, rowWidth, start]);

  return {
    scroll,
    activePlace,
    measureRow: ({ nativeEvent }: LayoutChangeEvent) => setRowWidth(nativeEvent.layout.width),
    measureTab(id: Id, { nativeEvent: { layout } }: LayoutChangeEvent) {
      setPlaces((known) => new Map(known).set(id, { x: layout.x, width: layout.width }));
    },
  };
}
