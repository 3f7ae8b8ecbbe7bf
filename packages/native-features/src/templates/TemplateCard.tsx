import { Picture } from 'platform/src/picture/Picture';
import { View } from 'react-native';
import hotIcon from '../assets/images/template/ic_hot.webp';
import { CornerMark } from '../components/CornerMark';
import { CoverPicture } from '../components/CoverPicture';
import type { CardGridMetrics } from '../components/cardGridMetrics';
import { FavoriteStar } from '../components/FavoriteStar';
import { PressableDebounce } from '../components/PressableDebounce';
import { Text } from '../components/Text';
import { hasHotScore, type TemplateMaterialItem } from '../core/api/templateApi';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { useResponsiveStyles } from '../core/theme/responsive';
import { useMaterialFavoriteToggle } from './useMaterialFavoriteToggle';

type TemplateCardProps = {
  item: TemplateMaterialItem;
  /** Shared by all cards of a list. */
  styles: ReturnType<typeof useTemplateCardStyles>;
  onPress: (item: TemplateMaterialItem) => void;
};

export function TemplateCard({ item, styles, onPress }: TemplateCardProps) {
  const { task_type, material_title, material_cover, material_hot_score, material_corner_mark } = item;
  const toggleFavorite = useMaterialFavoriteToggle();
  const isFavorite = Boolean(item.is_favorite);
  return (
    <View testID={`template-${task_type}`} style={styles.card}>
      <PressableDebounce
        accessibilityRole="button"
        accessibilityLabel={material_title}
        style={styles.cover}
        onPress={() => onPress(item)}
      >
        <CoverPicture uri={material_cover} width={styles.card.width} fadesIn />
        <View style={styles.header}>
          <Text numberOfLines={1} style={styles.title}>
            {material_title}
          </Text>
        </View>
        <View style={styles.createLabel}>
          <Text style={styles.createText}>一键做同款</Text>
        </View>
        {material_corner_mark ? (
          <CornerMark uri={material_corner_mark} initialWidth={90} style={styles.cornerMark} />
        ) : null}
        {hasHotScore(item) ? (
          <View style={styles.hot}>
            <Picture source={hotIcon} style={styles.hotIcon} />
            <Text style={styles.score}>{material_hot_score}</Text>
          </View>
        ) : null}
      </PressableDebounce>
      <FavoriteStar isFavorite={isFavorite} style={styles.star} onPress={() => toggleFavorite(task_type, isFavorite)} />
    </View>
  );
}

export const useTemplateCardStyles = ({ cardWidth, cardHeight }: CardGridMetrics) =>
  useResponsiveStyles(
    ({ rpxLocked: rpx }) => ({
      card: { width: cardWidth, height: cardHeight },
      cover: {
        flex: 1,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: rpx(RADII.card),
        overflow: 'hidden',
        backgroundColor: COLORS.panel,
      },
      header: {
        position: 'absolute',
        top: 0,
        left: 0,
        right: 0,
        height: rpx(132),
        paddingTop: rpx(34),
        paddingStart: rpx(14),
        paddingEnd: rpx(62),
        backgroundImage: 'linear-gradient(rgba(0, 0, 0, 0.65), rgba(0, 0, 0, 0))',
      },
      title: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.heading), lineHeight: rpx(45), fontWeight: 'bold' },
      hot: {
        position: 'absolute',
        top: 0,
        right: 0,
        flexDirection: 'row',
        alignItems: 'center',
        gap: rpx(4),
        height: rpx(34),
        paddingHorizontal: rpx(10),
        borderBottomLeftRadius: rpx(RADII.card),
        backgroundImage: 'linear-gradient(90deg, #FF9A27, #FE2A2A)',
      },
      hotIcon: { width: rpx(24), height: rpx(24) },
      score: { color: COLORS.text, fontSize: rpx(20), lineHeight: rpx(28), fontWeight: 'bold' },
      // Next to the title.
      star: { position: 'absolute', top: rpx(40), right: rpx(14) },
      createLabel: {
        position: 'absolute',
        bottom: rpx(14),
        left: rpx(14),
        right: rpx(14),
        height: rpx(64),
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: rpx(RADII.pill),
        backgroundImage: 'linear-gradient(90deg, #FBC4FF, #C9C0FF, #B3F4FF)',
      },
      createText: { color: '#222222', fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(40), fontWeight: 'bold' },
      cornerMark: { position: 'absolute', right: rpx(23), bottom: rpx(64) },
    }),
    [cardWidth, cardHeight],
  );
