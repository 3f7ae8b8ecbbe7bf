import { useCardGridMetrics } from '../components/cardGridMetrics';
import { createResponsiveRpx, createResponsiveWindow } from '../core/theme/responsive';
import { getWindowHeight, getWindowWidth } from '../core/theme/rpx';

/** Like the cards, what stands on and above them grows no further on tablets. */
export const cardRpx = createResponsiveRpx(createResponsiveWindow(getWindowWidth(), getWindowHeight()).contentWidth);

/** Upright cards, three beside each other on a phone. */
const SIZES = {
  columns: [3, 6],
  side: 28,
  gap: 16,
  picture: (cardWidth: number) => Math.floor((cardWidth * 16) / 9),
} as const;

export const usePortfolioMetrics = () => useCardGridMetrics(SIZES);
