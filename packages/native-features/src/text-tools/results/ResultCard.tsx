import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '../../components/Text';
import { useNativeFeaturesTheme } from '../../core/config';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';

type ResultCardProps = {
  title: string;
  /** Highlights the card and adds a note about AI. */
  isAiGenerated?: boolean;
  children: ReactNode;
};

export function ResultCard({ title, isAiGenerated = false, children }: ResultCardProps) {
  const { primaryTextColor } = useNativeFeaturesTheme();
  return (
    <View style={[styles.card, isAiGenerated && { borderColor: primaryTextColor }]}>
      <View style={styles.header}>
        <Text accessibilityRole="header" style={[styles.title, isAiGenerated && { color: primaryTextColor }]}>
          {title}
        </Text>
        {isAiGenerated ? <Text style={styles.note}>（以下内容由AI生成）</Text> : null}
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
  header: { flexDirection: 'row', alignItems: 'center' },
  title: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.heading), lineHeight: rpx(44), fontWeight: 'bold' },
  note: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.note) },
});
