import { StyleSheet, View } from 'react-native';
import type { NumberOrText } from '../core/api/call';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { HorizontalScroll } from './HorizontalScroll';
import { PressableDebounce } from './PressableDebounce';
import { Text } from './Text';
import { useCentredTab } from './useCentredTab';

type Tag = { id: NumberOrText; name: string };

type TopicTagsProps<T extends Tag> = {
  /** Undefined while loading. */
  tags?: readonly T[];
  selectedId?: NumberOrText;
  onTagPress: (tag: T) => void;
};

const PLACEHOLDERS = [0, 1, 2, 3, 4];

export function TopicTags<T extends Tag>({ tags, selectedId, onTagPress }: TopicTagsProps<T>) {
  const { scroll, measureRow, measureTab } = useCentredTab(selectedId);
  if (tags?.length === 0) return null;
  return (
    <HorizontalScroll ref={scroll} accessibilityRole="radiogroup" onLayout={measureRow}>
      {tags?.map((tag) => {
        const isSelected = tag.id === selectedId;
        return (
          <PressableDebounce
            key={tag.id}
            accessibilityRole="radio"
            aria-checked={isSelected}
            style={[styles.tag, isSelected && styles.selected]}
            onPress={() => onTagPress(tag)}
            onLayout={(event) => measureTab(tag.id, event)}
          >
            <Text style={[styles.name, isSelected && styles.selectedName]}>{tag.name}</Text>
          </PressableDebounce>
        );
      }) ?? PLACEHOLDERS.map((key) => <View key={key} style={[styles.tag, styles.placeholder]} />)}
    </HorizontalScroll>
  );
}

const styles = StyleSheet.create({
  tag: {
    minHeight: rpx(58),
    justifyContent: 'center',
    paddingHorizontal: rpx(24),
    borderWidth: rpx(2),
    borderColor: 'transparent',
    borderRadius: rpx(RADII.pill),
    backgroundColor: COLORS.panel,
  },
  selected: { borderColor: COLORS.highlight, backgroundColor: COLORS.selected },
  placeholder: { width: rpx(112) },
  name: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(36) },
  selectedName: { color: COLORS.text, fontWeight: 'bold' },
});
