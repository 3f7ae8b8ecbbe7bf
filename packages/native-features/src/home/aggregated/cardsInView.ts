import type { HomeBMetrics } from './homeBMetrics';

type RowMetrics = Pick<HomeBMetrics, 'paddingHorizontal' | 'featureCardWidth' | 'featureCardGap' | 'windowWidth'>;

/** Which cards a row shows between two offsets: from `first` up to, but not with, `end`. */
export function findCardsBetween(
  { paddingHorizontal, featureCardWidth, featureCardGap }: RowMetrics,
  [left, right]: [number, number],
  count: number,
) {
  const step = featureCardWidth + featureCardGap;
  const clamp = (card: number) => Math.min(Math.max(card, 0), count);
  return {
    first: clamp(Math.floor((left - paddingHorizontal - featureCardWidth) / step) + 1),
    end: clamp(Math.ceil((right - paddingHorizontal) / step)),
  };
}

/** Which cards are on screen when the row is scrolled to `offset`. */
export const findCardsInView = (metrics: RowMetrics, offset: number, count: number) =>
  findCardsBetween(metrics, [offset, offset + metrics.windowWidth], count);
