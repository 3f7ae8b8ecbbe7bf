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
  // The list's cells are wider than the cards. The first card stands at the left edge, the last one at the right edge.
  const spareWidth = (window.width - 2 * sidePadding) / columns - cardWidth;
  const columnShifts = Array.from({ length: columns }, (_, column) =>
    Math.round((column * spareWidth) / (columns - 1)),
  );
  return { columns, cardWidth, cardHeight, gap, sidePadding, columnShifts };
}
