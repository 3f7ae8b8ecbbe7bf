import VideoIcon from 'lucide-react-native/icons/video';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { useFileLabels } from '../transfer/fileLabels';
import { ImageOrAudioRollModal } from './ImageOrAudioRollModal';
import type { PickedMediaAsset } from './mediaKinds';
import { RemoveButton } from './RemoveButton';
import { RequestPhotoPermission } from './RequestPhotoPermission';
import type { ThumbnailSource } from './thumbnailUris';
import { VideoThumbnailImage } from './VideoThumbnailImage';

type VideoInputProps = {
  video?: ThumbnailSource;
  /** The name of the video in labels and error messages. */
  name: string;
  hint: string;
  onPick: (video: PickedMediaAsset) => void;
  onRemove: () => void;
};

/** Lets the user pick one video from the album. */
export function VideoInput({ video, name, hint, onPick, onRemove }: VideoInputProps) {
  const [isPicking, setPicking] = useState(false);
  useFileLabels(() => (video?.uri ? [{ uri: video.uri, label: name }] : []));
  return (
    <View style={styles.panel}>
      {video ? (
        <>
          <VideoThumbnailImage isVideo {...video} style={styles.picture} />
          <RemoveButton label={`删除${name}`} onPress={onRemove} />
        </>
      ) : (
        <RequestPhotoPermission
          permission="videoRead"
          showAuthorizationPrompt
          accessibilityLabel={`添加${name}`}
          style={styles.emptyField}
          onPress={() => setPicking(true)}
        >
          <VideoIcon size={rpx(56)} color={COLORS.quietText} strokeWidth={1.5} />
          <Text style={styles.hint}>{hint}</Text>
        </RequestPhotoPermission>
      )}
      <ImageOrAudioRollModal
        mode="single"
        fileType="video"
        showImageRoll={isPicking}
        setShowImageRoll={setPicking}
        onImageSelected={onPick}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { borderRadius: rpx(RADII.panel), overflow: 'hidden', backgroundColor: COLORS.panel },
  picture: { height: rpx(318) },
  emptyField: { height: rpx(240), alignItems: 'center', justifyContent: 'center', gap: rpx(16) },
  hint: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(36) },
});
