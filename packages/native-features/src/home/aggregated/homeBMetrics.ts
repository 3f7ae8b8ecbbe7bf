import { type ResponsiveStrategies, useResponsiveStrategies } from '../../core/theme/responsive';

/** Pixels. Lengths that are the same on all phones are calculated for this width instead of the phone's. */
export const HOME_B_CONTENT_BASE_WIDTH = 430;

export const createHomeBMetricsFromStrategy = ({
  rpx,
  width,
  window,
}: ResponsiveStrategies['fixedContent' | 'fluidMedia']) => ({
  windowWidth: Math.max(window.width, 1),
  designWidth: width,
  paddingHorizontal: rpx(30),
  sectionGap: rpx(40),
  bannerGap: rpx(20),
  bannerCardWidth: rpx(335),
  bannerCardHeight: rpx(170),
  bannerCardBorderRadius: rpx(32),
  entryIconSize: rpx(88),
  entryLabelFontSize: rpx(24),
  featureCardGap: rpx(12),
  featureCardWidth: rpx(204),
  featureCardHeight: rpx(264),
  featureCardBorderRadius: rpx(12),
  experienceCardHeight: rpx(288),
  sectionHeaderFontSize: rpx(34),
  sectionHeaderHeight: rpx(48),
  sectionHeaderGap: rpx(24),
});

export type HomeBMetrics = ReturnType<typeof createHomeBMetricsFromStrategy>;

/** The sizes of the aggregated home. They stop growing on wide screens unless `capWidth` is false. */
export function useHomeBMetrics({ capWidth = true } = {}): HomeBMetrics {
  const { fixedContent, fluidMedia } = useResponsiveStrategies();
  return createHomeBMetricsFromStrategy(capWidth ? fixedContent : fluidMedia);
}
