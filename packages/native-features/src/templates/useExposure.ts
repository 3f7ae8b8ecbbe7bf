import { useEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import type { CardGridMetrics } from '../components/cardGridMetrics';
import type { TemplateMaterialItem } from '../core/api/templateApi';
import { bang } from '../core/reports/bang';
import { useTemplateMetrics } from './templateMetrics';
import { watchExposure } from './watchExposure';

const report = (taskType: number) =>
  bang({ actionID: 'show', type: 'tab', pageName: 'aiTemplatePage', column1: String(taskType) });

type View = { offset: number; height: number };

/** The cards of which at least one half is in view. */
function findInView<Item>(items: readonly Item[], metrics: CardGridMetrics, { offset, height }: View) {
  const { numColumns, cardHeight, rowGap } = metrics;
  const toRow = (middle: number) => (middle - cardHeight / 2) / (cardHeight + rowGap);
  const first = Math.max(0, Math.ceil(toRow(offset)));
  const end = Math.floor(toRow(offset + height)) + 1;
  return items.slice(first * numColumns, Math.max(0, end) * numColumns);
}

/** Reports the templates that the user gets to see. */
export function useExposure(items: readonly TemplateMaterialItem[], isShown: boolean) {
  const metrics = useTemplateMetrics();
  const view = useRef<View>({ offset: 0, height: 0 });
  const [see] = useState(() => watchExposure(report));

  function look(change: Partial<View> = {}) {
    Object.assign(view.current, change);
    see(isShown ? findInView(items, metrics, view.current).map(({ task_type }) => task_type) : []);
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: `look` reads just these
  useEffect(look, [items, metrics, isShown]);
  useEffect(() => () => see([]), [see]);

  return {
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => look({ height: nativeEvent.layout.height }),
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
      look({ offset: nativeEvent.contentOffset.y }),
  };
}
