import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useNativeFeaturesTheme } from '../core/config';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { getGradientLine, getGradientStops } from './LinearButton';
import { PressableDebounce } from './PressableDebounce';
import { Text } from './Text';

type FramedButtonProps = {
  text: string;
  icon?: ReactNode;
  isSmall?: boolean;
  disabled?: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
};

/** A button with a gradient border, for secondary actions that should stand out. */
export function FramedButton({ text, icon, isSmall = false, disabled = false, onPress, style }: FramedButtonProps) {
  const { borderColor } = useNativeFeaturesTheme();
  const colors = typeof borderColor === 'string' ? [borderColor] : borderColor;
  return (
    <PressableDebounce
      accessibilityRole="button"
      disabled={disabled}
      style={[style, disabled && styles.disabled]}
      onPress={onPress}
    >
      <LinearGradient {...getGradientLine(180)} {...getGradientStops(colors)} style={styles.border}>
        <View style={[styles.content, isSmall && styles.smallContent]}>
          {icon}
          <Text style={[styles.text, isSmall && styles.smallText]}>{text}</Text>
        </View>
      </LinearGradient>
    </PressableDebounce>
  );
}

const BORDER_WIDTH = 2;

const styles = StyleSheet.create({
  disabled: { opacity: 0.45 },
  border: { padding: rpx(BORDER_WIDTH), borderRadius: rpx(RADII.pill) },
  content: {
    height: rpx(90 - 2 * BORDER_WIDTH),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: rpx(8),
    borderRadius: rpx(RADII.pill),
    backgroundColor: COLORS.sheet,
  },
  smallContent: { height: rpx(52), paddingHorizontal: rpx(18) },
  text: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.heading), fontWeight: 'bold' },
  smallText: { fontSize: rpx(TEXT_SIZES.note), fontWeight: 'normal' },
});
