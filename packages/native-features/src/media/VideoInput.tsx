import VideoIcon from 'lucide-react-native/icons/video';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { useFileNames } from '../transfer/fileNames';
import { ImageOrAudioRollModal } from './ImageOrAudioRollModal';
import type { PickedMediaAsset } from './mediaKinds';
import type { ThumbnailSource } from './pictureAddresses';
import { RemoveButton } from './RemoveButton';
import { RequestPhotoPermission } from './RequestPhotoPermission';
import { VideoThumbnailImage } from './VideoThumbnailImage';

type VideoInputProps = {
  video?: ThumbnailSource;
  /** The name of the video in labels and error messages. */
  kind: string;
  hint: string;
  onPick: (video: PickedMediaAsset) => void;
  onRemove: () => void;
};

/** Lets the user pick one video from the album. */
export function VideoInput({ video, kind, hint, onPick, onRemove }: VideoInputProps) {
  const [isPicking, setPicking] = useState(false);
  useFileNames(() => (video?.uri ? [{ uri: video.uri, name: kind }] : []));
  return (
    <View style={styles.panel}>
      {video ? (
        <>
          <VideoThumbnailImage isVideo {...video} style={styles.picture} />
          <RemoveButton label={`删除${kind}`} onPress={onRemove} />
        </>
      ) : (
        <RequestPhotoPermission
          permission="videoRead"
          showAuthorizationPrompt
          accessibilityLabel={`添加${kind}`}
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
