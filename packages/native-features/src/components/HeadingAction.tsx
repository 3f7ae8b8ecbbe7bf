import { StyleSheet } from 'react-native';
import { useNativeFeaturesTheme } from '../core/config';
import { TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { PressableDebounce } from './PressableDebounce';
import { Text } from './Text';

/** A text button to the right of a heading. */
export function HeadingAction({ text, onPress }: { text: string; onPress: () => void }) {
  const { primaryTextColor } = useNativeFeaturesTheme();
  return (
    <PressableDebounce accessibilityRole="button" hitSlop={rpx(20)} onPress={onPress}>
      <Text style={[styles.text, { color: primaryTextColor }]}>{text}</Text>
    </PressableDebounce>
  );
}

const styles = StyleSheet.create({ text: { fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(42) } });
