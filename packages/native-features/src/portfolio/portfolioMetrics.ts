import { useMemo } from 'react';
import {
  createResponsiveRpx,
  createResponsiveWindow,
  type ResponsiveStrategies,
  useResponsiveStrategies,
} from '../core/responsive';
import { getWindowHeight, getWindowWidth } from '../core/rpx';

/** Like the cards, what stands on and above them grows no further on tablets. */
export const rpx = createResponsiveRpx(createResponsiveWindow(getWindowWidth(), getWindowHeight()).contentWidth);

const PADDING = 28;
const GAP = 16;
const MIN_COLUMNS = 3;
const MAX_COLUMNS = 6;

/** Upright cards, three beside each other on a phone. */
export function createPortfolioMetrics({ fixedContent, window, dynamicGrid }: ResponsiveStrategies) {
  const padding = fixedContent.rpx(PADDING);
  const gap = fixedContent.rpx(GAP);
  const { columns: numColumns, itemWidth: gridItemWidth } = dynamicGrid.getColumns({
    minColumns: MIN_COLUMNS,
    maxColumns: MAX_COLUMNS,
    minItemWidth: Math.floor((fixedContent.width - 2 * padding - gap) / MIN_COLUMNS),
    gap,
    containerWidth: window.width - 2 * padding,
  });
  const gridItemHeight = Math.floor((gridItemWidth * 16) / 9);
  return {
    padding,
    gap,
    numColumns,
    gridItemWidth,
    gridItemHeight,
    cardTotalHeight: gridItemHeight + gap,
    drawDistance: window.height / 2,
  };
}

export type PortfolioMetrics = ReturnType<typeof createPortfolioMetrics>;

export function usePortfolioMetrics() {
  const strategies = useResponsiveStrategies();
  return useMemo(() => createPortfolioMetrics(strategies), [strategies]);
}
