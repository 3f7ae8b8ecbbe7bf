import ImagePlus from 'lucide-react-native/icons/image-plus';
import Images from 'lucide-react-native/icons/images';
import { Picture } from 'platform/src/picture/Picture';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import example from '../../assets/images/ai-story/story-upload-example.webp';
import { BlockHeading } from '../../components/BlockHeading';
import { HeadingAction } from '../../components/HeadingAction';
import { Text } from '../../components/Text';
import type { SheetHandle } from '../../core/config.types';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { AttachmentTile } from '../../creative-description/AttachmentTile';
import type { PickedImage } from '../../media/mediaKinds';
import { RequestPhotoPermission } from '../../media/RequestPhotoPermission';
import { UploadExampleSheet } from '../../media/UploadExampleSheet';
import { usePickedImages } from '../../media/usePickedImages';
import { useFilePreview } from '../../tasks/useFilePreview';
import { nameImages, replaceStoryImages } from '../storyImages';
import { useStory, useStoryState } from '../storyStore';
import { isCoupleStory } from '../validateStory';
import { findSizeProblem, toMegabytes } from './referenceImages';

const TIPS = ['请尽量上传白底或纯色底主体，生成效果更佳', '每张图最多只能有一个参考主体'];

/** The reference images of a story. */
export function StoryImages() {
  const { config, update } = useStory();
  const { max_count, max_size_bytes } = config.reference_config;
  const images = useStoryState((draft) => draft.images);
  const isReading = useStoryState((draft) => draft.imagesPending);
  const exampleSheet = useRef<SheetHandle>(null);
  const { preview, previewSheet } = useFilePreview();
  const pendingChecks = useRef(0);

  async function findProblem(picked: readonly PickedImage[]) {
    pendingChecks.current += 1;
    update({ imagesPending: true });
    const problem = await findSizeProblem(picked, max_size_bytes);
    pendingChecks.current -= 1;
    update({ imagesPending: pendingChecks.current > 0 });
    return problem;
  }
  const { pick, remove, album } = usePickedImages({
    value: images,
    onChange: (next) => update((draft) => replaceStoryImages(draft, next)),
    maxCount: max_count,
    isPreselected: true,
    findProblem,
  });

  const hint = `${isCoupleStory(config) ? '请上传至少1张参考图片' : '上传参考图片'}，最多${max_count}张`;
  const sizeHint = max_size_bytes ? `单张不超过${toMegabytes(max_size_bytes)}MB` : '';
  return (
    <View style={styles.block}>
      <BlockHeading icon={Images} title="参考图片">
        <HeadingAction text="上传示例" onPress={() => exampleSheet.current?.show()} />
      </BlockHeading>
      <View style={styles.tiles}>
        {nameImages(images).map((image, index) => (
          <AttachmentTile
            key={image.id}
            attachment={image}
            style={styles.tile}
            onPress={() => void preview({ ...image, kind: 'image' })}
            onRemove={() => remove(index)}
          />
        ))}
        {images.length < max_count ? (
          <RequestPhotoPermission
            showAuthorizationPrompt
            accessibilityLabel="添加参考图片"
            style={[styles.addButton, images.length ? styles.tile : styles.wideButton]}
            onPress={pick}
          >
            <ImagePlus size={rpx(48)} color={COLORS.quietText} strokeWidth={1.5} />
            {images.length ? null : (
              <>
                <Text style={styles.hint}>{hint}</Text>
                <Text style={styles.sizeHint}>{isReading ? '正在读取图片…' : sizeHint}</Text>
              </>
            )}
          </RequestPhotoPermission>
        ) : null}
      </View>
      {album}
      <UploadExampleSheet ref={exampleSheet} tips={TIPS}>
        <Picture source={example} style={styles.example} />
      </UploadExampleSheet>
      {previewSheet}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: rpx(20) },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: rpx(20) },
  tile: { width: rpx(152), height: rpx(152) },
  addButton: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: rpx(8),
    borderRadius: rpx(RADII.card),
    backgroundColor: COLORS.panel,
  },
  wideButton: { width: '100%', height: rpx(186) },
  hint: { color: COLORS.softText, fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(38) },
  sizeHint: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.badge), lineHeight: rpx(32) },
  example: { width: '100%', height: '100%' },
});
