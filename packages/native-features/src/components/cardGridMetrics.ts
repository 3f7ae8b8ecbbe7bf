import { type ResponsiveStrategies, useResponsiveStrategies } from '../core/theme/responsive';

/** How the cards of a grid are measured, in design units. */
export type CardGridSizes = {
  /** The fewest and the most beside each other. */
  columns: readonly [fewest: number, most: number];
  /** Of the narrowest card. Default: as wide as the fewest columns are on a phone. */
  minWidth?: number;
  side: number;
  gap: number;
  /** Default: `gap`. */
  rowGap?: number;
  /**
   * The height of the picture, or how it follows from the card's width, both in pixels. Waterfalls have no one height.
   */
  picture?: number | ((cardWidth: number) => number);
  /** What stands below the picture. */
  foot?: number;
  /** Turns design units into pixels. Default: as all that grows no further on tablets. */
  rpx?: (length: number) => number;
};

export function getCardGridMetrics(
  { fixedContent, dynamicGrid, window }: ResponsiveStrategies,
  { columns, minWidth, side, gap, rowGap = gap, picture = 0, foot = 0, rpx = fixedContent.rpx }: CardGridSizes,
) {
  const [minColumns, maxColumns] = columns;
  const sidePadding = rpx(side);
  const itemGap = rpx(gap);
  const grid = dynamicGrid.getColumns({
    minColumns,
    maxColumns,
    minItemWidth: minWidth ? rpx(minWidth) : Math.floor((fixedContent.width - 2 * sidePadding - itemGap) / minColumns),
    gap: itemGap,
    containerWidth: window.width - 2 * sidePadding,
  });
  const pictureHeight = typeof picture === 'number' ? rpx(picture) : picture(grid.itemWidth);
  const footHeight = rpx(foot);
  return {
    sidePadding,
    itemGap,
    rowGap: rpx(rowGap),
    numColumns: grid.columns,
    cardWidth: grid.itemWidth,
    pictureHeight,
    footHeight,
    cardHeight: pictureHeight + footHeight,
    drawDistance: window.height / 2,
  };
}

export type CardGridMetrics = ReturnType<typeof getCardGridMetrics>;

/** The same for the window as it is. */
export const useCardGridMetrics = (sizes: CardGridSizes) => getCardGridMetrics(useResponsiveStrategies(), sizes);
