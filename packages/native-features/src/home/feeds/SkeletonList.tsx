import { View } from 'react-native';
import type { CardGridMetrics } from '../../components/cardGridMetrics';
import { Text } from '../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { useResponsiveStyles } from '../../core/theme/responsive';

/** Height divided by width, for the cards from left to right. */
const ASPECTS = [1.2, 0.9, 1, 1.3];

/** Placeholders for the cards while the first page loads. */
export function SkeletonList({ metrics }: { metrics: CardGridMetrics }) {
  const { numColumns, cardWidth, itemGap, sidePadding } = metrics;
  const styles = useStyles();
  const cards = Array.from({ length: 2 * numColumns }, (_, index) => ASPECTS[index % ASPECTS.length] ?? 1);
  return (
    <View>
      <View style={[styles.cards, { gap: itemGap, paddingHorizontal: sidePadding }]}>
        {cards.map((aspect, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the placeholders never change order
          <View key={index} style={[styles.card, { width: cardWidth }]}>
            <View style={[styles.picture, { height: cardWidth * aspect }]} />
            <View style={styles.info}>
              <View style={styles.title} />
              <View style={styles.score} />
            </View>
          </View>
        ))}
      </View>
      <Text style={styles.hint}>加载中...</Text>
    </View>
  );
}

const useStyles = () =>
  useResponsiveStyles(({ rpxLocked: rpx }) => ({
    cards: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-start' },
    card: { borderRadius: rpx(RADII.card), overflow: 'hidden', backgroundColor: COLORS.panel },
    picture: { backgroundColor: COLORS.raised },
    info: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: rpx(24),
      height: rpx(77),
      paddingHorizontal: rpx(16),
    },
    title: { flex: 1, height: rpx(26), borderRadius: rpx(RADII.badge), backgroundColor: COLORS.raised },
    score: { width: rpx(50), height: rpx(22), borderRadius: rpx(RADII.badge), backgroundColor: COLORS.raised },
    hint: { paddingVertical: rpx(20), fontSize: rpx(TEXT_SIZES.note), textAlign: 'center', color: '#999' },
  }));
