import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { PressableDebounce } from './PressableDebounce';
import { Text } from './Text';

type SuggestedTextsProps = {
  texts: readonly string[];
  onSelect: (text: string) => void;
  style?: StyleProp<ViewStyle>;
};

/** Suggestions below a text field. */
export const SuggestedTexts = ({ texts, onSelect, style }: SuggestedTextsProps) =>
  texts.length > 0 ? (
    <View style={[styles.row, style]}>
      {texts.map((text) => (
        <PressableDebounce key={text} accessibilityRole="button" style={styles.chip} onPress={() => onSelect(text)}>
          <Text numberOfLines={1} style={styles.text}>
            {text}
          </Text>
        </PressableDebounce>
      ))}
    </View>
  ) : null;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: rpx(16) },
  chip: {
    maxWidth: '100%',
    paddingHorizontal: rpx(24),
    paddingVertical: rpx(12),
    borderRadius: rpx(RADII.pill),
    backgroundColor: COLORS.glass,
  },
  text: { color: COLORS.softText, fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(36) },
});
