import type { HomeBMetrics } from './homeBMetrics';

type RowMetrics = Pick<HomeBMetrics, 'paddingHorizontal' | 'featureCardWidth' | 'featureCardGap' | 'windowWidth'>;

/** The indexes of the cards between two offsets of the row. `end` is exclusive. */
export function findCardsBetween(
  { paddingHorizontal, featureCardWidth, featureCardGap }: RowMetrics,
  [left, right]: [number, number],
  count: number,
) {
  const step = featureCardWidth + featureCardGap;
  const clamp = (index: number) => Math.min(Math.max(index, 0), count);
  return {
    first: clamp(Math.floor((left - paddingHorizontal - featureCardWidth) / step) + 1),
    end: clamp(Math.ceil((right - paddingHorizontal) / step)),
  };
}

/** The cards on the screen when the row is scrolled to `offset`. */
export const findCardsInView = (metrics: RowMetrics, offset: number, count: number) =>
  findCardsBetween(metrics, [offset, offset + metrics.windowWidth], count);
