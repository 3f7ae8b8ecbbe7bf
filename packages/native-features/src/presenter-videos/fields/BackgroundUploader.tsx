import Info from 'lucide-react-native/icons/info';
import { StyleSheet, View } from 'react-native';
import { Text } from '../../components/Text';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { ImageInput } from '../../media/ImageInput';
import type { PickedImage } from '../../media/mediaKinds';

type BackgroundUploaderProps = { value: PickedImage | null; onChange: (image: PickedImage | null) => void };

export const BackgroundUploader = ({ value, onChange }: BackgroundUploaderProps) => (
  <View style={styles.field}>
    <View style={styles.hint}>
      <Info size={rpx(28)} color={COLORS.dimText} />
      <Text style={styles.hintText}>上传的图片将作为数字人口播的背景环境，请勿上传带真人面部的图片</Text>
    </View>
    <ImageInput
      value={value ? [value] : []}
      onChange={([image = null]) => onChange(image)}
      placeholder="图片支持jpg/png格式，文件大小不超过10M"
    />
  </View>
);

const styles = StyleSheet.create({
  field: { gap: rpx(16) },
  hint: { flexDirection: 'row', gap: rpx(8) },
  hintText: { flex: 1, color: COLORS.dimText, fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(34) },
});
