import type { ResponsiveStrategies } from '../../core/responsive';

const CARD_WIDTH = 220;
const CARD_HEIGHT = 304;
const GAP = 20;
const SIDE_PADDING = 30;

/** Cards of one size on every screen; wider ones get more columns. */
export function createCategoryFeedMetrics({ fixedContent, dynamicGrid, window }: ResponsiveStrategies) {
  const { rpx } = fixedContent;
  const [cardWidth, cardHeight, gap] = [rpx(CARD_WIDTH), rpx(CARD_HEIGHT), rpx(GAP)];
  const { columns } = dynamicGrid.getColumns({
    minColumns: 3,
    maxColumns: 6,
    minItemWidth: cardWidth,
    gap,
    containerWidth: window.width - 2 * rpx(SIDE_PADDING),
  });
  const gridWidth = columns * cardWidth + (columns - 1) * gap;
  const sidePadding = Math.max(rpx(SIDE_PADDING), Math.floor((window.width - gridWidth) / 2));
  // On a phone the three cards are a little too wide for the full gap between them.
  const columnGap = (window.width - 2 * sidePadding - columns * cardWidth) / (columns - 1);
  return { columns, cardWidth, cardHeight, rowGap: gap, columnGap, sidePadding };
}

export type CategoryFeedMetrics = ReturnType<typeof createCategoryFeedMetrics>;
