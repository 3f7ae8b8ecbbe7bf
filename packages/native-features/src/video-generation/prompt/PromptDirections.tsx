import { ScrollView, StyleSheet } from 'react-native';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import type { QuickOption } from '../../video-models/videoModelApi';

type PromptDirectionsProps = {
  options: readonly QuickOption[];
  selected?: QuickOption;
  onSelect: (option: QuickOption) => void;
};

/** Prepared prompts to start from. */
export const PromptDirections = ({ options, selected, onSelect }: PromptDirectionsProps) => (
  <ScrollView
    horizontal
    accessibilityRole="radiogroup"
    keyboardShouldPersistTaps="handled"
    showsHorizontalScrollIndicator={false}
    contentContainerStyle={styles.row}
  >
    {options.map((option) => {
      const isSelected = option === selected;
      return (
        <PressableDebounce
          key={option.title}
          accessibilityRole="radio"
          aria-checked={isSelected}
          hitSlop={rpx(14)}
          style={[styles.chip, isSelected && styles.selectedChip]}
          onPress={() => onSelect(option)}
        >
          <Text style={[styles.title, isSelected && styles.selectedTitle]}>{option.title}</Text>
        </PressableDebounce>
      );
    })}
  </ScrollView>
);

const styles = StyleSheet.create({
  row: { gap: rpx(16) },
  chip: {
    height: rpx(50),
    justifyContent: 'center',
    paddingHorizontal: rpx(22),
    borderRadius: rpx(RADII.pill),
    backgroundColor: COLORS.raised,
  },
  selectedChip: { backgroundColor: COLORS.selected },
  title: { color: COLORS.dimText, fontSize: rpx(TEXT_SIZES.note) },
  selectedTitle: { color: COLORS.text },
});
