import { StyleSheet } from 'react-native';
import { TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { Text } from './Text';

export const WARNING_COLOR = '#FF8D8D';

/** Shown below a text field whose text can't be used. */
export const Warning = ({ text }: { text: string }) => (
  <Text accessibilityRole="alert" style={styles.warning}>
    {text}
  </Text>
);

const styles = StyleSheet.create({
  warning: { color: WARNING_COLOR, fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(36) },
});
