import Eye from 'lucide-react-native/icons/eye';
import ImagePlus from 'lucide-react-native/icons/image-plus';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { CoverPicture } from '../components/CoverPicture';
import { DragGrid } from '../components/dragGrid/DragGrid';
import { Text } from '../components/Text';
import type { SheetHandle } from '../core/config.types';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { ImageRollModal } from '../media/ImageRollModal';
import { ImageStore } from '../media/ImageStore';
import { MediaPreviewBottomSheet } from '../media/MediaPreviewBottomSheet';
import type { PickedImage } from '../media/mediaKinds';
import { RemoveButton } from '../media/RemoveButton';
import { RequestPhotoPermission } from '../media/RequestPhotoPermission';

const MAX_COUNT = 9;

/** The background images. The pages use them in this order. */
export function BackgroundImages() {
  const { imageStoreList: images, updateImageStoreList, removeImageStoreList } = useStore(ImageStore);
  const [isPicking, setPicking] = useState(false);
  const [previewedImage, setPreviewedImage] = useState<PickedImage>();
  const previewSheet = useRef<SheetHandle>(null);

  function openPreview(image: PickedImage) {
    setPreviewedImage(image);
    previewSheet.current?.show();
  }
  const addButton = (
    <RequestPhotoPermission
      permission="videoRead"
      showAuthorizationPrompt
      accessibilityLabel="添加背景图片"
      onPress={() => setPicking(true)}
      style={images.length > 0 ? styles.tile : styles.bar}
    >
      <ImagePlus size={rpx(48)} color={COLORS.quietText} strokeWidth={1.5} />
      {images.length > 0 ? null : <Text style={styles.barText}>添加</Text>}
    </RequestPhotoPermission>
  );
  return (
    <View style={styles.area}>
      {images.length > 0 ? (
        <DragGrid
          items={images}
          columns={4}
          getLabel={(_image, index) => `查看第${index + 1}张图片`}
          onPress={openPreview}
          onReorder={updateImageStoreList}
          renderItem={(image, index) => <ImageTile image={image} number={index + 1} />}
          renderControl={({ id }, index) => (
            <RemoveButton label={`删除第${index + 1}张图片`} onPress={() => removeImageStoreList(id)} />
          )}
          lastTile={addButton}
        />
      ) : (
        addButton
      )}
      <Text style={styles.hint}>
        {images.length > 0 ? '单击可以预览查看图片，长按可拖动改变顺序' : `请选择1-${MAX_COUNT}张图片作为背景`}
      </Text>
      <ImageRollModal showImageRoll={isPicking} setShowImageRoll={setPicking} maxCount={MAX_COUNT} />
      <MediaPreviewBottomSheet previewBottomSheetRef={previewSheet} previewUri={previewedImage?.uri} />
    </View>
  );
}

const ImageTile = ({ image, number }: { image: PickedImage; number: number }) => (
  <View style={styles.tile}>
    <CoverPicture uri={image.uri} fadesIn />
    <View style={styles.eye}>
      <Eye size={rpx(32)} color={COLORS.text} />
    </View>
    <Text style={styles.number}>{number}</Text>
    <Text numberOfLines={1} style={styles.name}>
      {image.filename}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  area: { gap: rpx(16) },
  bar: {
    height: rpx(120),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: rpx(16),
    borderRadius: rpx(RADII.card),
    backgroundColor: COLORS.raised,
  },
  barText: { fontSize: rpx(TEXT_SIZES.body), color: COLORS.softText },
  hint: { fontSize: rpx(TEXT_SIZES.badge), lineHeight: rpx(32), color: COLORS.quietText },
  tile: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    margin: rpx(8),
    borderRadius: rpx(RADII.card),
    overflow: 'hidden',
    backgroundColor: COLORS.raised,
  },
  eye: { padding: rpx(8), borderRadius: rpx(RADII.pill), backgroundColor: COLORS.scrim },
  number: {
    position: 'absolute',
    top: rpx(8),
    left: rpx(8),
    minWidth: rpx(36),
    borderRadius: rpx(RADII.pill),
    overflow: 'hidden',
    fontSize: rpx(TEXT_SIZES.badge),
    lineHeight: rpx(36),
    textAlign: 'center',
    color: COLORS.text,
    backgroundColor: COLORS.scrim,
  },
  name: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingHorizontal: rpx(8),
    fontSize: rpx(TEXT_SIZES.badge),
    lineHeight: rpx(32),
    color: COLORS.text,
    backgroundColor: COLORS.scrim,
  },
});
