import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Text } from '../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';

/** Explains why the app needs a permission while the system's dialog is open. */
export function PermissionNotice({ reason }: { reason: string }) {
  const { top } = useSafeAreaInsets();
  return (
    <View pointerEvents="none" accessibilityLiveRegion="polite" style={[styles.notice, { top: top + rpx(16) }]}>
      <Text style={styles.title}>权限使用说明</Text>
      <Text style={styles.reason}>{reason}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  notice: {
    position: 'absolute',
    left: rpx(24),
    right: rpx(24),
    gap: rpx(12),
    padding: rpx(28),
    borderRadius: rpx(RADII.panel),
    backgroundColor: COLORS.raised,
  },
  title: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.label), fontWeight: 'bold' },
  reason: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(40) },
});
