import { type ResponsiveStrategies, useResponsiveStrategies } from '../core/theme/responsive';

/** In design units. */
export type CardGridSizes = {
  columns: readonly [min: number, max: number];
  /** Minimum width of a card. Default: its width in `min` columns on a phone. */
  minWidth?: number;
  /** Padding at the left and right of the grid. */
  side: number;
  gap: number;
  /** Default: `gap`. */
  rowGap?: number;
  /**
   * Height of the image. A function gets the card's width in pixels and returns the height in pixels. Omitted if the
   * heights differ.
   */
  picture?: number | ((cardWidth: number) => number);
  /** Height of the part below the image. */
  foot?: number;
  /** Converts design units to pixels. By default, sizes stop growing on tablets. */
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

export const useCardGridMetrics = (sizes: CardGridSizes) => getCardGridMetrics(useResponsiveStrategies(), sizes);
