import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { createResponsiveRpx, useResponsiveStyles } from '../../core/theme/responsive';
import type { HomeBMetrics } from './homeBMetrics';

export const useCategorySectionStyles = (metrics: HomeBMetrics) =>
  useResponsiveStyles(() => {
    const rpx = createResponsiveRpx(metrics.designWidth);
    const { featureCardWidth, featureCardHeight, featureCardBorderRadius, paddingHorizontal } = metrics;
    const inset = Math.max(rpx(3), 2);
    return {
      header: {
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'space-between',
        height: metrics.sectionHeaderHeight,
        paddingHorizontal,
        marginBottom: metrics.sectionHeaderGap,
      },
      title: { flexShrink: 1, fontSize: metrics.sectionHeaderFontSize, fontWeight: 'bold', color: COLORS.text },
      all: { flexDirection: 'row', alignItems: 'center', gap: rpx(8) },
      allText: { fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(36), color: COLORS.quietText },
      arrow: { width: rpx(12), height: rpx(22), color: COLORS.quietText },
      cards: { marginBottom: metrics.sectionGap },
      row: { alignItems: 'flex-end', gap: metrics.featureCardGap },
      card: {
        width: featureCardWidth,
        height: featureCardHeight,
        borderRadius: featureCardBorderRadius,
        overflow: 'hidden',
        backgroundColor: '#1E1E1E',
      },
      experienceFrame: {
        width: featureCardWidth,
        height: metrics.experienceCardHeight,
        borderRadius: featureCardBorderRadius,
      },
      experienceCard: {
        position: 'absolute',
        top: inset,
        right: inset,
        bottom: inset,
        left: inset,
        borderRadius: featureCardBorderRadius - inset,
        overflow: 'hidden',
        backgroundColor: '#1E1E1E',
      },
      cardHeader: {
        position: 'absolute',
        top: rpx(10),
        left: rpx(13),
        right: rpx(13),
        flexDirection: 'row',
        alignItems: 'center',
        gap: rpx(6),
      },
      aiLogo: { width: rpx(30), height: rpx(22) },
      cardName: {
        flex: 1,
        fontSize: rpx(TEXT_SIZES.note),
        lineHeight: rpx(34),
        fontWeight: 'bold',
        color: COLORS.text,
      },
      badge: { position: 'absolute', bottom: rpx(8), alignSelf: 'center', width: rpx(126), height: rpx(29) },
    };
  }, [metrics]);

export type CategorySectionStyles = ReturnType<typeof useCategorySectionStyles>;
