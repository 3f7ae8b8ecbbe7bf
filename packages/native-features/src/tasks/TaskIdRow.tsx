import Copy from 'lucide-react-native/icons/copy';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { copyText } from '../components/copyText';
import { PressableDebounce } from '../components/PressableDebounce';
import { Text } from '../components/Text';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';

const COLOR = COLORS.quietText;

/** The task's id, which customer service asks for. */
export function TaskIdRow({ taskId, style }: { taskId?: string | number; style?: StyleProp<ViewStyle> }) {
  if (!taskId) return null;
  return (
    <View style={[styles.row, style]}>
      <Text numberOfLines={1} style={styles.text}>
        任务ID：{taskId}
      </Text>
      <PressableDebounce
        accessibilityRole="button"
        accessibilityLabel="复制任务ID"
        hitSlop={rpx(26)}
        onPress={() => copyText(String(taskId))}
      >
        <Copy size={rpx(24)} color={COLOR} strokeWidth={2} />
      </PressableDebounce>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: rpx(10) },
  text: { flexShrink: 1, color: COLOR, fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(36) },
});
