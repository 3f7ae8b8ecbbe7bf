import { Picture } from 'platform/src/picture/Picture';
import { View } from 'react-native';
import flame from '../../assets/images/home/ic_hot_score.webp';
import defaultPicture from '../../assets/images/ic_default.webp';
import { CornerMark } from '../../components/CornerMark';
import type { CardGridMetrics } from '../../components/cardGridMetrics';
import { FavoriteStar } from '../../components/FavoriteStar';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { hasHotScore, type MaterialWork } from '../../core/api/templateApi';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { useResponsiveStyles } from '../../core/theme/responsive';
import { optimiseImg } from '../../core/utils/urls';

type WaterfallCardProps = {
  item: MaterialWork;
  cardWidth: number;
  /** Created once for all cards of a list. */
  styles: WaterfallCardStyles;
  onPress: (item: MaterialWork) => void;
};

/** Height divided by width. An image of unknown size is shown as a square. */
function getAspect({ material_cover_data: cover }: MaterialWork) {
  return cover?.width && cover.height ? cover.height / cover.width : 1;
}

/** An example with the name of its template and its popularity. */
export function WaterfallCard({ item, cardWidth, styles, onPress }: WaterfallCardProps) {
  return (
    <PressableDebounce accessibilityRole="button" style={styles.card} onPress={() => onPress(item)}>
      <View style={[styles.cover, { height: Math.round(cardWidth * getAspect(item)) }]}>
        <Picture source={defaultPicture} style={styles.defaultPicture} />
        <Picture
          source={optimiseImg(item.material_cover_data?.media_url || item.material_cover, cardWidth)}
          contentFit="cover"
          fadesIn
        />
        {item.material_corner_mark ? <CornerMark uri={item.material_corner_mark} style={styles.mark} /> : null}
        <Text numberOfLines={1} style={styles.label}>
          {item.task_name}
        </Text>
        <View style={styles.shade}>
          <FavoriteStar isFavorite={Boolean(item.is_favorite)} />
        </View>
      </View>
      <View style={styles.info}>
        <Text numberOfLines={1} style={styles.title}>
          {item.material_title}
        </Text>
        {hasHotScore(item) ? (
          <>
            <Picture source={flame} style={styles.flame} />
            <Text style={styles.score}>{item.material_hot_score}</Text>
          </>
        ) : null}
      </View>
    </PressableDebounce>
  );
}

type WaterfallCardStyles = ReturnType<typeof useWaterfallCardStyles>;

export const useWaterfallCardStyles = ({ itemGap }: CardGridMetrics) =>
  useResponsiveStyles(
    ({ rpxLocked: rpx }) => ({
      // A column is one gap wider than its cards.
      card: {
        marginHorizontal: itemGap / 2,
        marginBottom: itemGap,
        borderRadius: rpx(RADII.card),
        overflow: 'hidden',
        backgroundColor: COLORS.panel,
      },
      cover: { alignItems: 'center', justifyContent: 'center' },
      defaultPicture: { width: rpx(100), height: rpx(100) },
      mark: { position: 'absolute', top: 0, right: 0 },
      label: {
        position: 'absolute',
        top: rpx(14),
        left: rpx(14),
        maxWidth: '72%',
        paddingHorizontal: rpx(16),
        paddingVertical: rpx(4),
        borderRadius: rpx(RADII.panel),
        backgroundColor: 'rgba(0, 0, 0, 0.4)',
        fontSize: rpx(TEXT_SIZES.small),
        lineHeight: rpx(37),
        fontWeight: 'bold',
        color: COLORS.text,
      },
      shade: {
        position: 'absolute',
        bottom: 0,
        left: 0,
        right: 0,
        height: rpx(97),
        alignItems: 'flex-end',
        justifyContent: 'flex-end',
        padding: rpx(14),
        backgroundImage: 'linear-gradient(rgba(0, 0, 0, 0), rgba(0, 0, 0, 0.65))',
      },
      info: {
        flexDirection: 'row',
        alignItems: 'center',
        gap: rpx(6),
        height: rpx(77),
        paddingHorizontal: rpx(16),
      },
      title: { flex: 1, fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(37), color: 'rgba(255, 255, 255, 0.9)' },
      flame: { width: rpx(22), height: rpx(22) },
      score: { fontSize: rpx(TEXT_SIZES.badge), lineHeight: rpx(31), color: COLORS.quietText },
    }),
    [itemGap],
  );
