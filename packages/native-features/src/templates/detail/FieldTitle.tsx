/*
 * Draws the title row above a form field, with an asterisk if the field is required and room for
 * extra content on the right. The asterisk is nested in the title's own text, so the two wrap
 * together as one line of text.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '../../components/Text';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { templateRpx } from './templateRpx';

type FieldTitleProps = {
  title: string;
  required?: boolean;
  /** Shown at the right edge. */
  children?: ReactNode;
};

export const FieldTitle = ({ title, required, children }: FieldTitleProps) => (
  <View style={styles.row}>
    <Text style={styles.title}>
      {required ? <Text style={styles.asterisk}>* </Text> : null}
      {title}
    </Text>
    {children}
  </View>
);

/**
 * The title's flex: 1 is what moves the children to the right edge.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: templateRpx(20), marginBottom: templateRpx(18) },
  title: {
    flex: 1,
    color: COLORS.text,
    fontSize: templateRpx(TEXT_SIZES.label),
    lineHeight: templateRpx(42),
    fontWeight: 'bold',
  },
  asterisk: { color: COLORS.danger },
});
