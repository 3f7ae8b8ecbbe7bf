import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '../../components/Text';
import { useNativeFeaturesTheme } from '../../core/config';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';

type ResultCardProps = {
  title: string;
  /** AI has made it: that stands out, and is said. */
  isMade?: boolean;
  children: ReactNode;
};

/** A part of a result, or what it was made of. */
export function ResultCard({ title, isMade = false, children }: ResultCardProps) {
  const { primaryTextColor } = useNativeFeaturesTheme();
  return (
    <View style={[styles.card, isMade && { borderColor: primaryTextColor }]}>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={[styles.title, isMade && { color: primaryTextColor }]}>
          {title}
        </Text>
        {isMade ? <Text style={styles.note}>（以下内容由AI生成）</Text> : null}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: rpx(20),
    padding: rpx(28),
    borderWidth: 1,
    borderColor: 'transparent',
    borderRadius: rpx(RADII.panel),
    backgroundColor: COLORS.panel,
  },
  head: { flexDirection: 'row', alignItems: 'center' },
  title: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.heading), lineHeight: rpx(44), fontWeight: 'bold' },
  note: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.note) },
});
