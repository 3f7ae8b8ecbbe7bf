/*
 * Draws a pulsing grid of empty cards, with the same metrics as the real cards so that the layout
 * hardly moves when these arrive.
 */
import { Animated, StyleSheet, View } from 'react-native';
import type { CardGridMetrics } from '../components/cardGridMetrics';
import { useLoopingValue } from '../components/useLoopingValue';
import { COLORS, RADII } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';

/**
 * Sets the number of placeholders, and gives each its key.
 */
const CARD_INDEXES = [0, 1, 2, 3, 4, 5];

/** Shown while the first templates load. */
export function TemplatePlaceholders({ metrics }: { metrics: CardGridMetrics }) {
  const { cardWidth, cardHeight, itemGap, rowGap, sidePadding } = metrics;
  const pulse = useLoopingValue({ duration: 1600, delay: 500 });
  // Rises and falls within one loop: 0.4 at 0, 0.65 at 0.25, 0.9 at 0.5 and 0.4 again at 1. As
  // both ends match, a restart at 0 causes no visible jump.
  const opacity = pulse.interpolate({ inputRange: [0, 0.5, 1], outputRange: [0.4, 0.9, 0.4] });
  return (
    <Animated.View style={[styles.grid, { opacity, columnGap: itemGap, rowGap, paddingHorizontal: sidePadding }]}>
      {CARD_INDEXES.map((index) => (
        <View key={index} style={[styles.card, { width: cardWidth, height: cardHeight }]} />
      ))}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  card: { borderRadius: rpx(RADII.card), backgroundColor: COLORS.raised },
});
