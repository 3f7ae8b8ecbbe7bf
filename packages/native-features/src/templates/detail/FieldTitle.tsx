import { StyleSheet } from 'react-native';
import { Text } from '../../components/Text';
import { COLORS, TEXT_SIZES } from '../../core/look';
import { rpx } from './templateRpx';

export const FieldTitle = ({ title, required }: { title: string; required?: boolean }) => (
  <Text style={styles.title}>
    {required ? <Text style={styles.star}>* </Text> : null}
    {title}
  </Text>
);

const styles = StyleSheet.create({
  title: {
    marginBottom: rpx(18),
    color: COLORS.text,
    fontSize: rpx(TEXT_SIZES.label),
    lineHeight: rpx(42),
    fontWeight: 'bold',
  },
  star: { color: COLORS.danger },
});
