import { useEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent, ScrollViewInstance } from 'react-native';

type TabLayout = { x: number; width: number };

/** Scrolls to centre the active tab. `offset`: padding before the tabs that their `x` does not include. */
export function useCentredTab<Id>(activeTab: Id, offset = 0) {
  const scroll = useRef<ScrollViewInstance>(null);
  const [rowWidth, setRowWidth] = useState(0);
  const [layouts, setLayouts] = useState<ReadonlyMap<Id, TabLayout>>(new Map());
  const activeLayout = layouts.get(activeTab);

  useEffect(() => {
    if (!activeLayout || rowWidth === 0) return;
    const middle = offset + activeLayout.x + activeLayout.width / 2;
    scroll.current?.scrollTo({ x: Math.max(0, middle - rowWidth / 2), animated: true });
  }, [activeLayout, rowWidth, offset]);

  return {
    scroll,
    activeLayout,
    measureRow: ({ nativeEvent }: LayoutChangeEvent) => setRowWidth(nativeEvent.layout.width),
    measureTab(id: Id, { nativeEvent: { layout } }: LayoutChangeEvent) {
      setLayouts((previous) => new Map(previous).set(id, { x: layout.x, width: layout.width }));
    },
  };
}
