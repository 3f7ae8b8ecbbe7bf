import { getCardGridMetrics } from '../../components/cardGridMetrics';
import type { ResponsiveStrategies } from '../../core/theme/responsive';

const CARD_WIDTH = 220;
const SIZES = { columns: [3, 6], minWidth: CARD_WIDTH, side: 30, gap: 20, picture: 304 } as const;

/** The cards have the same size on all screens. Wide screens get more columns. */
export function createCategoryFeedMetrics(strategies: ResponsiveStrategies) {
  const { width } = strategies.window;
  const grid = getCardGridMetrics(strategies, SIZES);
  const { numColumns: columns, itemGap, cardHeight, rowGap } = grid;
  const cardWidth = strategies.fixedContent.rpx(CARD_WIDTH);
  const gridWidth = columns * cardWidth + (columns - 1) * itemGap;
  const sidePadding = Math.max(grid.sidePadding, Math.floor((width - gridWidth) / 2));
  // On a phone the three cards leave less space between them than `itemGap`.
  const columnGap = (width - 2 * sidePadding - columns * cardWidth) / (columns - 1);
  return { columns, cardWidth, cardHeight, rowGap, columnGap, sidePadding };
}

export type CategoryFeedMetrics = ReturnType<typeof createCategoryFeedMetrics>;
