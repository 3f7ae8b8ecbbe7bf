import { StyleSheet } from 'react-native';
import { getAiStatement } from '../core/texts/aiStatement';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { Text } from './Text';

/** Legal information about AI tools. `model`: name and filing number of the model, if the tool must show them. */
export const AiStatement = ({ model = '' }) => (
  <Text style={styles.text}>{`${model && `模型及备案号：${model}\n\n`}声明：\n${getAiStatement()}`}</Text>
);

const styles = StyleSheet.create({
  text: { paddingVertical: rpx(32), fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(40), color: COLORS.quietText },
});
