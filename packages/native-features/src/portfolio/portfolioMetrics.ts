import { useCardGridMetrics } from '../components/cardGridMetrics';
import { createResponsiveRpx, createResponsiveWindow } from '../core/theme/responsive';
import { getWindowHeight, getWindowWidth } from '../core/theme/rpx';

/** Converts design units to pixels. The result stops growing on tablets, like the cards. */
export const cardRpx = createResponsiveRpx(createResponsiveWindow(getWindowWidth(), getWindowHeight()).contentWidth);

/** Portrait cards, three per row on a phone. */
const SIZES = {
  columns: [3, 6],
  side: 28,
  gap: 16,
  picture: (cardWidth: number) => Math.floor((cardWidth * 16) / 9),
} as const;

export const usePortfolioMetrics = () => useCardGridMetrics(SIZES);
