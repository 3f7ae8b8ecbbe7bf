import { useMemo } from 'react';
import { type ResponsiveStrategies, useResponsiveStrategies } from '../core/responsive';

/** Upright cards, two beside each other on a phone. */
export function createTemplateMetrics({ fixedContent, dynamicGrid, window }: ResponsiveStrategies) {
  const { rpx } = fixedContent;
  const sidePadding = rpx(21);
  const itemGap = rpx(18);
  const { columns: numColumns, itemWidth: cardWidth } = dynamicGrid.getColumns({
    minColumns: 2,
    maxColumns: 5,
    minItemWidth: (fixedContent.width - 2 * sidePadding - itemGap) / 2,
    gap: itemGap,
    containerWidth: window.width - 2 * sidePadding,
  });
  return {
    sidePadding,
    itemGap,
    rowGap: rpx(20),
    numColumns,
    cardWidth,
    cardHeight: Math.round((cardWidth * 461) / 344),
    drawDistance: window.height / 2,
  };
}

export type TemplateMetrics = ReturnType<typeof createTemplateMetrics>;

export function useTemplateMetrics() {
  const strategies = useResponsiveStrategies();
  return useMemo(() => createTemplateMetrics(strategies), [strategies]);
}
