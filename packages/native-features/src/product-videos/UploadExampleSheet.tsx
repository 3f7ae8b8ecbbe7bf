import { Image } from 'expo-image';
import Ban from 'lucide-react-native/icons/ban';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import photo from '../assets/images/shop/example_photo.webp';
import { BottomSheet } from '../components/sheets/BottomSheet';
import { Text } from '../components/Text';
import type { SheetHandle } from '../core/config.types';
import { COLORS, RADII, TEXT_SIZES } from '../core/look';
import { rpx } from '../core/rpx';

const TIPS = [
  { Icon: CircleCheck, color: COLORS.good, text: '请尽量上传白底或纯色底商品，生成效果更佳' },
  { Icon: Ban, color: COLORS.danger, text: '禁止上传带脸照片' },
];

/** What a good photo of a product looks like. */
export const UploadExampleSheet = ({ ref }: { ref?: Ref<SheetHandle> }) => (
  <BottomSheet ref={ref} title="上传示例" closeLabel="关闭上传示例">
    <View style={styles.content}>
      <View style={styles.frame}>
        <Image source={photo} style={styles.photo} />
      </View>
      <View style={styles.tips}>
        {TIPS.map(({ Icon, color, text }) => (
          <View key={text} style={styles.tip}>
            <Icon size={rpx(32)} color={color} />
            <Text style={styles.text}>{text}</Text>
          </View>
        ))}
      </View>
    </View>
  </BottomSheet>
);

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: rpx(40), paddingHorizontal: rpx(30), paddingBottom: rpx(60) },
  frame: {
    width: rpx(376),
    height: rpx(376),
    padding: rpx(16),
    borderWidth: rpx(2),
    borderStyle: 'dashed',
    borderColor: COLORS.quietText,
    borderRadius: rpx(RADII.card),
  },
  photo: { flex: 1, borderRadius: rpx(RADII.tile) },
  tips: { gap: rpx(20) },
  tip: { flexDirection: 'row', alignItems: 'center', gap: rpx(12) },
  text: { flexShrink: 1, color: COLORS.softText, fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(42) },
});
