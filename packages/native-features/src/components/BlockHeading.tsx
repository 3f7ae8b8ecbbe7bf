import type { LucideIcon } from 'lucide-react-native';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { Text } from './Text';

type BlockHeadingProps = {
  icon: LucideIcon;
  title: string;
  /** Small text after the title. */
  note?: string;
  /** On the right. */
  children?: ReactNode;
};

export const BlockHeading = ({ icon: Icon, title, note, children }: BlockHeadingProps) => (
  <View style={styles.heading}>
    <Icon size={rpx(34)} color={COLORS.text} />
    <Text accessibilityRole="header" style={styles.title}>
      {title}
      {note ? <Text style={styles.note}>{note}</Text> : null}
    </Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', gap: rpx(8) },
  title: { flex: 1, fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(42), fontWeight: 'bold', color: COLORS.text },
  note: { fontSize: rpx(TEXT_SIZES.note), fontWeight: 'normal', color: COLORS.quietText },
});
