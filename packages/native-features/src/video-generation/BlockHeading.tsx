import type { LucideIcon } from 'lucide-react-native';
import { StyleSheet, View } from 'react-native';
import { Text } from '../components/Text';
import { COLORS, TEXT_SIZES } from '../core/look';
import { rpx } from '../core/rpx';

/** Above a block of a form. */
export const BlockHeading = ({ icon: Icon, title }: { icon: LucideIcon; title: string }) => (
  <View style={styles.heading}>
    <Icon size={rpx(34)} color={COLORS.text} />
    <Text accessibilityRole="header" style={styles.title}>
      {title}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', gap: rpx(8) },
  title: { fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(42), fontWeight: 'bold', color: COLORS.text },
});
