import { useEffect } from 'react';
import { ScrollView, View } from 'react-native';
import { CoverPicture } from '../../components/CoverPicture';
import { PressableDebounce } from '../../components/PressableDebounce';
import { bang } from '../../core/reports/bang';
import { createResponsiveRpx, useResponsiveStyles } from '../../core/theme/responsive';
import type { HomeV2Item } from '../homeV2Data';
import { HOME_B_CONTENT_BASE_WIDTH, type HomeBMetrics, useHomeBMetrics } from './homeBMetrics';

const TOP_MARGIN = createResponsiveRpx(HOME_B_CONTENT_BASE_WIDTH)(38);

export const postBanner = (actionID: 'show' | 'click', index: number) =>
  bang({ actionID, type: index === 0 ? 'left' : 'right', pageName: 'banner' });

type TopBannerSectionProps = {
  banner: HomeV2Item[];
  onPress: (item: HomeV2Item, index: number) => void;
};

/** One or two banners fill the row. With more the row scrolls. */
export function TopBannerSection({ banner, onPress }: TopBannerSectionProps) {
  const metrics = useHomeBMetrics({ capWidth: false });
  const styles = useTopBannerStyles(metrics);
  if (banner.length === 0) return null;

  const isSingle = banner.length === 1;
  const width = isSingle ? metrics.windowWidth - 2 * metrics.paddingHorizontal : metrics.bannerCardWidth;
  const cards = banner.map((item, index) => (
    <BannerCard
      // biome-ignore lint/suspicious/noArrayIndexKey: banners have no ids
      key={index}
      item={item}
      index={index}
      width={width}
      styles={styles}
      onPress={onPress}
    />
  ));
  if (banner.length <= 2) return <View style={[styles.margin, styles.row]}>{cards}</View>;
  return (
    <ScrollView
      horizontal
      nestedScrollEnabled
      showsHorizontalScrollIndicator={false}
      style={styles.margin}
      contentContainerStyle={styles.row}
    >
      {cards}
    </ScrollView>
  );
}

type BannerCardProps = {
  item: HomeV2Item;
  index: number;
  width: number;
  styles: ReturnType<typeof useTopBannerStyles>;
  onPress: (item: HomeV2Item, index: number) => void;
};

function BannerCard({ item, index, width, styles, onPress }: BannerCardProps) {
  useEffect(() => postBanner('show', index), [index]);
  return (
    <PressableDebounce
      accessibilityRole="button"
      accessibilityLabel={item.describe || item.name || `横幅${index + 1}`}
      style={[styles.card, { width }]}
      onPress={() => onPress(item, index)}
    >
      <CoverPicture uri={item.cover} width={width} contentFit="contain" />
    </PressableDebounce>
  );
}

const useTopBannerStyles = (metrics: HomeBMetrics) =>
  useResponsiveStyles(
    () => ({
      margin: { marginTop: TOP_MARGIN },
      row: { flexDirection: 'row', gap: metrics.bannerGap, paddingHorizontal: metrics.paddingHorizontal },
      card: {
        height: metrics.bannerCardHeight,
        borderRadius: metrics.bannerCardBorderRadius,
        overflow: 'hidden',
        backgroundColor: '#1E1E1E',
      },
    }),
    [metrics],
  );
