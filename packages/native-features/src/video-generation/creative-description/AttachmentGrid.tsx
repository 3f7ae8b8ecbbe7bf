import Plus from 'lucide-react-native/icons/plus';
import Video from 'lucide-react-native/icons/video';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { CloseIcon } from '../../components/icons';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../core/look';
import { rpx } from '../../core/rpx';
import { ImageOrAudioRollModal } from '../../media/ImageOrAudioRollModal';
import { MEDIA_KIND_NAMES, type MediaKind, type PickedMediaAsset } from '../../media/mediaKinds';
import { RequestPhotoPermission } from '../../media/RequestPhotoPermission';
import { useFilePreview } from '../../tasks/useFilePreview';
import { AttachmentPicture } from './AttachmentPicture';
import { type CreativeAttachment, getMentionName, getPreviewAddress } from './attachments';

const KINDS: MediaKind[] = ['image', 'video', 'audio'];

type AttachmentGridProps = {
  attachments: readonly CreativeAttachment[];
  invalidIds: readonly string[];
  /** The album or a preview is about to cover the page. */
  onOpen: () => void;
  onAdd: (files: PickedMediaAsset[]) => void;
  onRemove: (id: string) => void;
};

/** The files that belong to the description, behind a tile for each kind that can be added. */
export function AttachmentGrid({ attachments, invalidIds, onOpen, onAdd, onRemove }: AttachmentGridProps) {
  const [album, setAlbum] = useState<{ kind: MediaKind; isOpen: boolean }>({ kind: 'image', isOpen: false });
  const { preview, previewSheet } = useFilePreview();

  function openAlbum(kind: MediaKind) {
    onOpen();
    setAlbum({ kind, isOpen: true });
  }
  function openPreview(attachment: CreativeAttachment) {
    const uri = getPreviewAddress(attachment);
    if (!uri) return;
    onOpen();
    void preview({ uri, kind: attachment.file_type });
  }

  return (
    <View style={styles.grid}>
      {KINDS.map((kind) => (
        <RequestPhotoPermission
          key={kind}
          accessibilityRole="button"
          accessibilityLabel={`添加${MEDIA_KIND_NAMES[kind]}`}
          permission={kind === 'audio' ? 'audioRead' : 'videoRead'}
          showAuthorizationPrompt={kind !== 'audio'}
          style={[styles.tile, styles.add]}
          onPress={() => openAlbum(kind)}
        >
          <Plus size={rpx(36)} color={COLORS.softText} />
          <Text style={styles.addText}>{MEDIA_KIND_NAMES[kind]}</Text>
        </RequestPhotoPermission>
      ))}
      {attachments.map((attachment) => (
        <PressableDebounce
          key={attachment.id}
          accessibilityLabel={`查看${getMentionName(attachment)}`}
          style={styles.tile}
          onPress={() => openPreview(attachment)}
        >
          <AttachmentPicture
            attachment={attachment}
            isInvalid={invalidIds.includes(attachment.id)}
            style={StyleSheet.absoluteFill}
          >
            {attachment.file_type === 'video' ? (
              <View>
                <Video size={rpx(36)} color={COLORS.text} />
              </View>
            ) : null}
            <Text numberOfLines={1} style={styles.caption}>
              @{getMentionName(attachment)}
            </Text>
          </AttachmentPicture>
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={`删除${getMentionName(attachment)}`}
            hitSlop={rpx(8)}
            style={styles.remove}
            onPress={() => onRemove(attachment.id)}
          >
            <CloseIcon width={rpx(48)} height={rpx(48)} color={COLORS.text} />
          </Pressable>
        </PressableDebounce>
      ))}
      <ImageOrAudioRollModal
        showImageRoll={album.isOpen}
        setShowImageRoll={(isOpen) => setAlbum({ ...album, isOpen })}
        fileType={album.kind}
        onImagesSelected={onAdd}
      />
      {previewSheet}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', columnGap: '2.5%', rowGap: rpx(16) },
  // A hair less than a fifth of what the gaps leave: rounding must not send the last one to the next row.
  tile: { width: '17.99%', height: rpx(110) },
  add: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: rpx(4),
    borderRadius: rpx(RADII.tile),
    backgroundColor: COLORS.raised,
  },
  addText: { fontSize: rpx(TEXT_SIZES.badge), color: COLORS.softText },
  caption: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    right: 0,
    textAlign: 'center',
    fontSize: rpx(20),
    lineHeight: rpx(30),
    color: COLORS.text,
    backgroundColor: COLORS.scrim,
  },
  remove: {
    position: 'absolute',
    top: -rpx(10),
    right: -rpx(10),
    width: rpx(32),
    height: rpx(32),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(RADII.pill),
    backgroundColor: '#5E626A',
  },
});
