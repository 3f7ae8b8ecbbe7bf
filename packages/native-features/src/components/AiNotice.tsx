import { StyleSheet } from 'react-native';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { Text } from './Text';

/** Shown at the end of pages and sheets with AI-generated content. */
export const AiNotice = () => <Text style={styles.notice}>内容由AI生成，禁止利用功能从事任何违法活动</Text>;

const styles = StyleSheet.create({
  notice: {
    paddingBottom: rpx(16),
    color: COLORS.dimText,
    fontSize: rpx(TEXT_SIZES.badge),
    lineHeight: rpx(32),
    textAlign: 'center',
  },
});
