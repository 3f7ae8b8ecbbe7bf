import { StyleSheet, View } from 'react-native';
import { PressableDebounce } from '../../../components/PressableDebounce';
import { Text } from '../../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../../core/theme/designTokens';
import { rpx } from '../../../core/theme/rpx';
import { RequestPhotoPermission } from '../../../media/RequestPhotoPermission';
import { ACCENT } from '../../accent';

type ExportWaysProps = { onSave: () => void; onCopyLink: () => void };

/** Where the pictures can go. */
export const ExportWays = ({ onSave, onCopyLink }: ExportWaysProps) => (
  <View style={styles.ways}>
    <RequestPhotoPermission permission="videoRead" style={styles.way} onPress={onSave}>
      <Way title="保存到手机相册" hint="按01、02、03...的顺序逐张保存" action="立即保存 〉" />
    </RequestPhotoPermission>
    <PressableDebounce accessibilityRole="button" style={styles.way} onPress={onCopyLink}>
      <Way title="复制电脑下载链接" hint="在浏览器打开，可一次性下载全部图片" action="复制链接 〉" />
    </PressableDebounce>
  </View>
);

const Way = ({ title, hint, action }: { title: string; hint: string; action: string }) => (
  <>
    <View style={styles.words}>
      <Text style={styles.title}>{title}</Text>
      <Text style={styles.hint}>{hint}</Text>
    </View>
    <Text style={styles.action}>{action}</Text>
  </>
);

const styles = StyleSheet.create({
  ways: { gap: rpx(24), paddingHorizontal: rpx(30), paddingBottom: rpx(40) },
  way: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(16),
    padding: rpx(28),
    borderRadius: rpx(RADII.card),
    backgroundColor: COLORS.raised,
  },
  words: { flex: 1, gap: rpx(8) },
  title: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(42), fontWeight: 'bold' },
  hint: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(34) },
  action: { color: ACCENT, fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(36) },
});
