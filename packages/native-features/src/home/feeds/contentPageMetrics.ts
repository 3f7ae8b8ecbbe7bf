import type { MaterialWork } from '../../core/api/templateApi';
import type { ResponsiveStrategies } from '../../core/responsive';

const SIDE_PADDING = 28;
const GAP = 20;

/** Cards as wide as their column and as high as their picture wants them. */
export function createContentPageMetrics({ fixedContent, dynamicGrid, window }: ResponsiveStrategies) {
  const { rpx } = fixedContent;
  const sidePadding = rpx(SIDE_PADDING);
  const itemGap = rpx(GAP);
  const { columns: numColumns, itemWidth: cardWidth } = dynamicGrid.getColumns({
    minColumns: 2,
    maxColumns: 4,
    minItemWidth: (fixedContent.width - 2 * sidePadding - itemGap) / 2,
    gap: itemGap,
    containerWidth: window.width - 2 * sidePadding,
  });
  return { sidePadding, itemGap, numColumns, cardWidth, drawDistance: window.height / 2 };
}

export type ContentPageMetrics = ReturnType<typeof createContentPageMetrics>;

/** Height by width. A picture of unknown size gets a square. */
export function getAspect({ material_cover_data: cover }: MaterialWork) {
  return cover?.width && cover.height ? cover.height / cover.width : 1;
}
