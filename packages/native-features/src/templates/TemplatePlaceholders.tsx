import { Animated, StyleSheet, View } from 'react-native';
import type { CardGridMetrics } from '../components/cardGridMetrics';
import { useLoopingValue } from '../components/useLoopingValue';
import { COLORS, RADII } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';

const PLACES = [0, 1, 2, 3, 4, 5];

/** Holds the places of the cards while the first of them load. */
export function TemplatePlaceholders({ metrics }: { metrics: CardGridMetrics }) {
  const { cardWidth, cardHeight, itemGap, rowGap, sidePadding } = metrics;
  const pulse = useLoopingValue({ duration: 1600, delay: 500 });
  const opacity = pulse.interpolate({ inputRange: [0, 0.5, 1], outputRange: [0.4, 0.9, 0.4] });
  return (
    <Animated.View style={[styles.places, { opacity, columnGap: itemGap, rowGap, paddingHorizontal: sidePadding }]}>
      {PLACES.map((place) => (
        <View key={place} style={[styles.place, { width: cardWidth, height: cardHeight }]} />
      ))}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  places: { flexDirection: 'row', flexWrap: 'wrap' },
  place: { borderRadius: rpx(RADII.card), backgroundColor: COLORS.raised },
});
