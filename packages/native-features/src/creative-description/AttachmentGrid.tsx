import Plus from 'lucide-react-native/icons/plus';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { ImageOrAudioRollModal } from '../media/ImageOrAudioRollModal';
import { MEDIA_KIND_NAMES, type MediaKind, type PickedMediaAsset } from '../media/mediaKinds';
import { RequestPhotoPermission } from '../media/RequestPhotoPermission';
import { useFilePreview } from '../tasks/useFilePreview';
import { AttachmentTile } from './AttachmentTile';
import { type CreativeAttachment, getPreviewUri } from './attachments';

const KINDS: MediaKind[] = ['image', 'video', 'audio'];

type AttachmentGridProps = {
  attachments: readonly CreativeAttachment[];
  invalidIds: readonly string[];
  onAdd: (files: PickedMediaAsset[]) => void;
  onRemove: (id: string) => void;
};

/** Shows an add button per kind of file, then the attachments. */
export function AttachmentGrid({ attachments, invalidIds, onAdd, onRemove }: AttachmentGridProps) {
  const [album, setAlbum] = useState<{ kind: MediaKind; isOpen: boolean }>({ kind: 'image', isOpen: false });
  const { preview, previewSheet } = useFilePreview();

  function openPreview(attachment: CreativeAttachment) {
    const uri = getPreviewUri(attachment);
    if (uri) void preview({ uri, kind: attachment.file_type });
  }

  return (
    <View style={styles.grid}>
      {KINDS.map((kind) => (
        <RequestPhotoPermission
          key={kind}
          accessibilityLabel={`添加${MEDIA_KIND_NAMES[kind]}`}
          permission={kind === 'audio' ? 'audioRead' : 'videoRead'}
          showAuthorizationPrompt={kind !== 'audio'}
          style={[styles.tile, styles.add]}
          onPress={() => setAlbum({ kind, isOpen: true })}
        >
          <Plus size={rpx(36)} color={COLORS.softText} />
          <Text style={styles.addText}>{MEDIA_KIND_NAMES[kind]}</Text>
        </RequestPhotoPermission>
      ))}
      {attachments.map((attachment) => (
        <AttachmentTile
          key={attachment.id}
          attachment={attachment}
          isInvalid={invalidIds.includes(attachment.id)}
          style={styles.tile}
          onPress={() => openPreview(attachment)}
          onRemove={() => onRemove(attachment.id)}
        />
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
  // Five tiles fit at 18 %. Slightly less, as rounding could wrap the fifth.
  tile: { width: '17.99%', height: rpx(110) },
  add: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: rpx(4),
    borderRadius: rpx(RADII.tile),
    backgroundColor: COLORS.raised,
  },
  addText: { fontSize: rpx(TEXT_SIZES.badge), color: COLORS.softText },
});
