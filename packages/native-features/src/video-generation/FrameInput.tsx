import { Picture } from 'platform/src/picture/Picture';
import { StyleSheet, View } from 'react-native';
import framesImage from '../assets/images/ai-generate/frames.webp';
import { Text } from '../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { ImageInput } from '../media/ImageInput';
import type { PickedImage } from '../media/mediaKinds';

type FrameInputProps = {
  headImage: readonly PickedImage[];
  tailImage: readonly PickedImage[];
  onHeadImageChange: (images: PickedImage[]) => void;
  onTailImageChange: (images: PickedImage[]) => void;
};

/** The first and the last frame of a video. */
export const FrameInput = ({ headImage, tailImage, onHeadImageChange, onTailImageChange }: FrameInputProps) => (
  <View style={styles.card}>
    <View style={styles.hintRow}>
      <Picture source={framesImage} style={styles.image} />
      <Text style={styles.hint}>
        添加首尾帧图片，AI根据提示词自动生成过渡视频。图片支持jpg/png格式，文件大小不超过10M
      </Text>
    </View>
    <View style={styles.slots}>
      <ImageInput
        name="首帧图"
        value={headImage}
        onChange={onHeadImageChange}
        placeholder="添加首帧图"
        style={styles.slot}
        uploadStyle={styles.filled}
      />
      <ImageInput
        name="尾帧图"
        value={tailImage}
        onChange={onTailImageChange}
        placeholder="添加尾帧图"
        style={styles.slot}
        uploadStyle={styles.filled}
      />
    </View>
  </View>
);

const styles = StyleSheet.create({
  card: { gap: rpx(20), padding: rpx(20), borderRadius: rpx(RADII.panel), backgroundColor: COLORS.panel },
  hintRow: { flexDirection: 'row', alignItems: 'center', gap: rpx(16) },
  image: { width: rpx(116), height: rpx(71) },
  hint: { flex: 1, fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(36), color: COLORS.quietText },
  slots: { flexDirection: 'row', gap: rpx(14) },
  slot: { flex: 1, borderRadius: rpx(RADII.card), backgroundColor: COLORS.page },
  filled: { backgroundColor: '#2A2C35' },
});
