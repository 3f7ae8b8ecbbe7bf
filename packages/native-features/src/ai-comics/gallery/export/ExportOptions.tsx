import { StyleSheet, View } from 'react-native';
import { PressableDebounce } from '../../../components/PressableDebounce';
import { Text } from '../../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../../core/theme/designTokens';
import { rpx } from '../../../core/theme/rpx';
import { RequestPhotoPermission } from '../../../media/RequestPhotoPermission';
import { ACCENT } from '../../accent';

type ExportOptionsProps = { onSave: () => void; onCopyLink: () => void };

export const ExportOptions = ({ onSave, onCopyLink }: ExportOptionsProps) => (
  <View style={styles.options}>
    <RequestPhotoPermission permission="videoRead" style={styles.option} onPress={onSave}>
      <Option title="保存到手机相册" hint="按01、02、03...的顺序逐张保存" action="立即保存 〉" />
    </RequestPhotoPermission>
    <PressableDebounce accessibilityRole="button" style={styles.option} onPress={onCopyLink}>
      <Option title="复制电脑下载链接" hint="在浏览器打开，可一次性下载全部图片" action="复制链接 〉" />
    </PressableDebounce>
  </View>
);

const Option = ({ title, hint, action }: { title: string; hint: string; action: string }) => (
  <>
    <View style={styles.texts}>
      <Text style={styles.title}>{title}</Text>
      <Text style={styles.hint}>{hint}</Text>
    </View>
    <Text style={styles.action}>{action}</Text>
  </>
);

const styles = StyleSheet.create({
  options: { gap: rpx(24), paddingHorizontal: rpx(30), paddingBottom: rpx(40) },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(16),
    padding: rpx(28),
    borderRadius: rpx(RADII.card),
    backgroundColor: COLORS.raised,
  },
  texts: { flex: 1, gap: rpx(8) },
  title: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(42), fontWeight: 'bold' },
  hint: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(34) },
  action: { color: ACCENT, fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(36) },
});
