import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { PressableDebounce } from './PressableDebounce';
import { Text } from './Text';

type TextActionProps = { icon: ReactNode; label: string; onPress: () => void };

/** A button below a long text field. */
export const TextAction = ({ icon, label, onPress }: TextActionProps) => (
  <PressableDebounce accessibilityRole="button" style={styles.button} onPress={onPress}>
    {icon}
    <Text style={styles.label}>{label}</Text>
  </PressableDebounce>
);

const styles = StyleSheet.create({
  button: {
    height: rpx(56),
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(8),
    paddingHorizontal: rpx(18),
    borderRadius: rpx(RADII.pill),
    backgroundColor: COLORS.glass,
  },
  label: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.note) },
});
