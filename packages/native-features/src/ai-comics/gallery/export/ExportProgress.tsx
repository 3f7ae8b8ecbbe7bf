import ArrowDownToLine from 'lucide-react-native/icons/arrow-down-to-line';
import { StyleSheet, View } from 'react-native';
import { ProgressRing } from '../../../components/ProgressRing';
import { Text } from '../../../components/Text';
import { COLORS, TEXT_SIZES } from '../../../core/theme/designTokens';
import { rpx } from '../../../core/theme/rpx';
import { ACCENT } from '../../accent';

export const ExportProgress = ({ done, total }: { done: number; total: number }) => (
  <View style={styles.progress}>
    <ProgressRing progress={done / total}>
      <ArrowDownToLine size={rpx(72)} color={COLORS.text} strokeWidth={2} />
    </ProgressRing>
    <Text
      role="progressbar"
      aria-label="漫画导出进度"
      aria-valuemin={0}
      aria-valuemax={total}
      aria-valuenow={done}
      style={styles.count}
    >
      {done}/{total}
    </Text>
    <Text style={styles.hint}>正在按编号顺序导出，请稍候</Text>
  </View>
);

const styles = StyleSheet.create({
  progress: { alignItems: 'center', paddingBottom: rpx(60) },
  count: {
    marginTop: rpx(28),
    color: ACCENT,
    fontSize: rpx(TEXT_SIZES.headline),
    lineHeight: rpx(56),
    fontWeight: 'bold',
    fontVariant: ['tabular-nums'],
  },
  hint: { marginTop: rpx(12), color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(38) },
});
