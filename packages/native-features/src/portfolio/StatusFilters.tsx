import { Picture } from 'platform/src/picture/Picture';
import { ScrollView, StyleSheet, View } from 'react-native';
import selectedPicture from '../assets/images/portfolio/ic_task_status_selected.webp';
import { PressableDebounce } from '../components/PressableDebounce';
import { Text } from '../components/Text';
import { getPortfolioConfig } from '../core/config';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { cardRpx } from './portfolioMetrics';
import { statusFilters } from './portfolioTabs';
import { usePortfolioStore } from './usePortfolioStore';

export function StatusFilters() {
  const filter = usePortfolioStore((state) => state.filter);
  const { statusFilterSelectedStyle, statusFilterSelectedTextColor = '#FFFFFF' } = getPortfolioConfig();
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.row}
      contentContainerStyle={styles.chips}
      accessibilityRole="tablist"
    >
      {statusFilters.map(({ id, name }) => {
        const isSelected = id === filter;
        return (
          <PressableDebounce
            key={id}
            accessibilityRole="tab"
            aria-selected={isSelected}
            hitSlop={cardRpx(8)}
            onPress={() => usePortfolioStore.getState().selectFilter(id)}
          >
            <View style={[styles.chip, isSelected ? [styles.selectedChip, statusFilterSelectedStyle] : null]}>
              {isSelected && !statusFilterSelectedStyle ? (
                <Picture source={selectedPicture} contentFit="fill" style={styles.highlight} />
              ) : null}
              <Text
                style={[styles.name, isSelected && { ...styles.selectedName, color: statusFilterSelectedTextColor }]}
              >
                {name}
              </Text>
            </View>
          </PressableDebounce>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  row: { flexGrow: 0, marginTop: cardRpx(20) },
  chips: { flexGrow: 1, justifyContent: 'space-between', gap: cardRpx(14), paddingHorizontal: cardRpx(28) },
  chip: {
    width: cardRpx(126),
    height: cardRpx(56),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: COLORS.line,
    borderRadius: cardRpx(RADII.pill),
  },
  selectedChip: { borderWidth: 0 },
  highlight: { position: 'absolute', width: '100%', height: '100%' },
  name: { color: COLORS.quietText, fontSize: cardRpx(TEXT_SIZES.small), lineHeight: cardRpx(36) },
  selectedName: { fontWeight: 'bold' },
});
