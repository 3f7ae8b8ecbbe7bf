import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { Text } from './Text';

type FieldWrapperProps = {
  title: string;
  tips?: string;
  required?: boolean;
  headerRight?: ReactNode;
  children?: ReactNode;
};

export const FieldWrapper = ({ title, tips, required = false, headerRight, children }: FieldWrapperProps) => (
  <View style={styles.field}>
    <View style={styles.header}>
      <View style={styles.texts}>
        <Text accessibilityRole="header" style={styles.title}>
          {title}
          {required ? <Text style={styles.required}> *</Text> : null}
        </Text>
        {tips ? <Text style={styles.tips}>{tips}</Text> : null}
      </View>
      {headerRight}
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  field: { gap: rpx(20) },
  header: { flexDirection: 'row', alignItems: 'center', gap: rpx(24) },
  texts: { flex: 1, gap: rpx(8) },
  title: { fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(42), fontWeight: 'bold', color: COLORS.text },
  required: { color: COLORS.danger },
  tips: { fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(34), color: COLORS.dimText },
});
