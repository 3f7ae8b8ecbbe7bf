import { StyleSheet } from 'react-native';
import { PressableDebounce } from '../components/PressableDebounce';
import { Text } from '../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';

type HeaderButtonProps = {
  text: string;
  /** For the main action of the page. */
  isFilled?: boolean;
  onPress: () => void;
};

/** A text button at the right of the title bar. */
export const HeaderButton = ({ text, isFilled = false, onPress }: HeaderButtonProps) => (
  <PressableDebounce accessibilityRole="button" hitSlop={rpx(20)} style={isFilled && styles.filled} onPress={onPress}>
    <Text style={[styles.text, isFilled && styles.filledText]}>{text}</Text>
  </PressableDebounce>
);

const styles = StyleSheet.create({
  text: { fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(56), color: COLORS.accent },
  filled: { paddingHorizontal: rpx(26), borderRadius: rpx(RADII.pill), backgroundColor: COLORS.accent },
  filledText: { fontSize: rpx(TEXT_SIZES.small), fontWeight: 'bold', color: COLORS.black },
});
