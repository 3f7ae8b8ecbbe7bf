import { useMemo } from 'react';
import { type ResponsiveStrategies, useResponsiveStrategies } from '../../core/responsive';

const PANEL_HEIGHT = 136;

/** Cards that lie on their side, two beside each other on a phone. */
export function createCourseMetrics({ fixedContent: { rpx }, dynamicGrid, window }: ResponsiveStrategies) {
  const sidePadding = rpx(21);
  const itemGap = rpx(24);
  const { columns: numColumns, itemWidth: cardWidth } = dynamicGrid.getColumns({
    minColumns: 2,
    maxColumns: 5,
    minItemWidth: rpx(346),
    gap: itemGap,
    containerWidth: window.width - 2 * sidePadding,
  });
  const coverHeight = Math.round((cardWidth * 205) / 346);
  return {
    sidePadding,
    itemGap,
    rowGap: itemGap,
    numColumns,
    cardWidth,
    coverHeight,
    cardHeight: coverHeight + rpx(PANEL_HEIGHT),
    drawDistance: window.height / 2,
  };
}

export type CourseMetrics = ReturnType<typeof createCourseMetrics>;

export function useCourseMetrics() {
  const strategies = useResponsiveStrategies();
  return useMemo(() => createCourseMetrics(strategies), [strategies]);
}
