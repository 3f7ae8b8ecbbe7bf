import ImagePlus from 'lucide-react-native/icons/image-plus';
import ImageUp from 'lucide-react-native/icons/image-up';
import { Picture } from 'platform/src/picture/Picture';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import examplePhoto from '../assets/images/shop/example_photo.webp';
import { BlockHeading } from '../components/BlockHeading';
import { CoverPicture } from '../components/CoverPicture';
import { HeadingAction } from '../components/HeadingAction';
import { Text } from '../components/Text';
import type { SheetHandle } from '../core/config.types';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import type { PickedImage } from '../media/mediaKinds';
import { RemoveButton } from '../media/RemoveButton';
import { RequestPhotoPermission } from '../media/RequestPhotoPermission';
import { UploadExampleSheet } from '../media/UploadExampleSheet';
import { usePickedImages } from '../media/usePickedImages';

const MAX_PHOTOS = 4;

type ProductImagesProps = {
  value: readonly PickedImage[];
  onChange: (images: PickedImage[]) => void;
  /** Requirements for the photos besides their format and size. */
  hint: string;
};

/** The photos of a product, the main one first. The album opens with all of them selected, to change their order. */
export function ProductImages({ value, onChange, hint }: ProductImagesProps) {
  const exampleSheet = useRef<SheetHandle>(null);
  const { pick, remove, album } = usePickedImages({ value, onChange, maxCount: MAX_PHOTOS, isPreselected: true });
  return (
    <View style={styles.block}>
      <BlockHeading icon={ImageUp} title="上传商品图片">
        {value.length > 0 ? (
          <Text style={styles.counter}>
            {value.length}/{MAX_PHOTOS}
          </Text>
        ) : null}
        <HeadingAction text="上传示例" onPress={() => exampleSheet.current?.show()} />
      </BlockHeading>
      <View style={styles.photos}>
        {value.map((image, index) => (
          <View key={image.id}>
            <CoverPicture uri={image.localUri || image.uri} fadesIn contentFit="contain" style={styles.photo} />
            <RemoveButton label={`删除第${index + 1}张商品图`} onPress={() => remove(index)} />
          </View>
        ))}
        {value.length < MAX_PHOTOS ? (
          <RequestPhotoPermission
            permission="videoRead"
            showAuthorizationPrompt
            accessibilityLabel={value.length > 0 ? '继续添加商品图片' : '选择商品图片'}
            style={value.length > 0 ? styles.photo : styles.emptyButton}
            onPress={pick}
          >
            <ImagePlus size={rpx(56)} color={COLORS.quietText} strokeWidth={1.5} />
            {value.length > 0 ? null : (
              <Text style={styles.hint}>{`图片支持jpg/png格式，文件大小不超过10M\n${hint}`}</Text>
            )}
          </RequestPhotoPermission>
        ) : null}
      </View>
      {album}
      <UploadExampleSheet
        ref={exampleSheet}
        tips={['请尽量上传白底或纯色底商品，生成效果更佳']}
        warning="禁止上传带脸照片"
      >
        <View style={styles.frame}>
          <Picture source={examplePhoto} contentFit="cover" style={styles.example} />
        </View>
      </UploadExampleSheet>
    </View>
  );
}

const PHOTO_SIZE = rpx(152);

const styles = StyleSheet.create({
  block: { gap: rpx(20) },
  counter: {
    marginRight: rpx(16),
    color: COLORS.quietText,
    fontSize: rpx(TEXT_SIZES.note),
    fontVariant: ['tabular-nums'],
  },
  photos: {
    flexDirection: 'row',
    gap: rpx(14),
    padding: rpx(20),
    borderRadius: rpx(RADII.panel),
    backgroundColor: COLORS.panel,
  },
  photo: {
    width: PHOTO_SIZE,
    height: PHOTO_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(RADII.tile),
    backgroundColor: COLORS.raised,
  },
  emptyButton: { flex: 1, alignItems: 'center', gap: rpx(16), paddingVertical: rpx(24) },
  hint: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(36), textAlign: 'center' },
  frame: {
    flex: 1,
    padding: rpx(16),
    borderWidth: rpx(2),
    borderStyle: 'dashed',
    borderColor: COLORS.quietText,
    borderRadius: rpx(RADII.card),
  },
  example: { flex: 1, borderRadius: rpx(RADII.tile) },
});
