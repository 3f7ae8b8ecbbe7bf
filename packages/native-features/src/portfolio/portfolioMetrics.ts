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
  const sidePadding = fixedContent.rpx(PADDING);
  const gap = fixedContent.rpx(GAP);
  const { columns: numColumns, itemWidth: cardWidth } = dynamicGrid.getColumns({
    minColumns: MIN_COLUMNS,
    maxColumns: MAX_COLUMNS,
    minItemWidth: Math.floor((fixedContent.width - 2 * sidePadding - gap) / MIN_COLUMNS),
    gap,
    containerWidth: window.width - 2 * sidePadding,
  });
  return {
    sidePadding,
    itemGap: gap,
    rowGap: gap,
    numColumns,
    cardWidth,
    cardHeight: Math.floor((cardWidth * 16) / 9),
    drawDistance: window.height / 2,
  };
}

export function usePortfolioMetrics() {
  const strategies = useResponsiveStrategies();
  return useMemo(() => createPortfolioMetrics(strategies), [strategies]);
}
