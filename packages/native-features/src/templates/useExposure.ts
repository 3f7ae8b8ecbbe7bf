import { useEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import type { CardGridMetrics } from '../components/cardGridMetrics';
import type { TemplateMaterialItem } from '../core/api/templateApi';
import { bang } from '../core/reports/bang';
import { createExposureTracker } from './exposureTracker';
import { useTemplateMetrics } from './templateMetrics';

const report = (taskType: number) =>
  bang({ actionID: 'show', type: 'tab', pageName: 'aiTemplatePage', column1: String(taskType) });

type Viewport = { offset: number; height: number };

/** The cards of which at least half is visible. */
function getVisibleItems<Item>(items: readonly Item[], metrics: CardGridMetrics, { offset, height }: Viewport) {
  const { numColumns, cardHeight, rowGap } = metrics;
  const getRow = (cardMiddle: number) => (cardMiddle - cardHeight / 2) / (cardHeight + rowGap);
  const first = Math.max(0, Math.ceil(getRow(offset)));
  const end = Math.floor(getRow(offset + height)) + 1;
  return items.slice(first * numColumns, Math.max(0, end) * numColumns);
}

/** Reports the templates that the user has seen. */
export function useExposure(items: readonly TemplateMaterialItem[], isShown: boolean) {
  const metrics = useTemplateMetrics();
  const viewport = useRef<Viewport>({ offset: 0, height: 0 });
  const [trackVisible] = useState(() => createExposureTracker(report));

  function update(change: Partial<Viewport> = {}) {
    Object.assign(viewport.current, change);
    trackVisible(isShown ? getVisibleItems(items, metrics, viewport.current).map(({ task_type }) => task_type) : []);
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: `update` only reads these
  useEffect(update, [items, metrics, isShown]);
  useEffect(() => () => trackVisible([]), [trackVisible]);

  return {
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => update({ height: nativeEvent.layout.height }),
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
      update({ offset: nativeEvent.contentOffset.y }),
  };
}
