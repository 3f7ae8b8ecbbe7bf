import { StyleSheet } from 'react-native';
import { COLORS, RADII, TEXT_SIZES } from '../core/look';
import { rpx } from '../core/rpx';
import { PressableDebounce } from './PressableDebounce';
import { Text } from './Text';

type HeaderActionProps = {
  text: string;
  /** Leads on from the page. */
  isFilled?: boolean;
  onPress: () => void;
};

/** What can be done with the whole page, at the right of its title bar. */
export const HeaderAction = ({ text, isFilled = false, onPress }: HeaderActionProps) => (
  <PressableDebounce accessibilityRole="button" hitSlop={rpx(20)} style={isFilled && styles.filled} onPress={onPress}>
    <Text style={[styles.text, isFilled && styles.filledText]}>{text}</Text>
  </PressableDebounce>
);

const styles = StyleSheet.create({
  text: { fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(56), color: COLORS.accent },
  filled: { paddingHorizontal: rpx(26), borderRadius: rpx(RADII.pill), backgroundColor: COLORS.accent },
  filledText: { fontSize: rpx(TEXT_SIZES.small), fontWeight: 'bold', color: COLORS.black },
});
