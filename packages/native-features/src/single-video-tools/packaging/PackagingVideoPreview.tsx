import { useVideoPlayer, VideoView } from 'expo-video';
import { Picture } from 'platform/src/picture/Picture';
import { useState } from 'react';
import { StyleSheet, type ViewStyle } from 'react-native';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { DurationBadge } from '../../components/video/DurationBadge';
import { FullScreenVideo } from '../../components/video/FullScreenVideo';
import { RetryableVideo } from '../../components/video/RetryableVideo';
import { PlayBadge } from '../../components/video/videoIcons';
import { createVideoSource, getBufferOptions } from '../../components/video/videoSource';
import { formatTime } from '../../core/texts/time';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { toPlayableUri } from '../../core/utils/localVideoUri';
import { optimiseImg } from '../../core/utils/urls';
import { useVideoFrame } from '../../media/useVideoFrame';
import { getVideoRequestHeaders } from '../../transfer/linkedVideos';
import { useVideoDuration } from './useVideoDuration';

const POSTER = { time: 200, quality: 0.8 };

type PackagingVideoPreviewProps = {
  uri: string;
  /** Cover image. By default a frame of the video. */
  faceImg?: string;
  onReady: (durationSeconds: number) => void;
};

/** A small preview of the video. A press plays it in full screen. */
export const PackagingVideoPreview = (props: PackagingVideoPreviewProps) => (
  <RetryableVideo uri={props.uri}>{(retry) => <Tile {...props} onRetry={retry} />}</RetryableVideo>
);

function Tile({ uri, faceImg, onReady, onRetry }: PackagingVideoPreviewProps & { onRetry: () => void }) {
  const headers = getVideoRequestHeaders(undefined, uri);
  const [source] = useState(() => createVideoSource(uri, headers));
  const player = useVideoPlayer(source, (newPlayer) => {
    newPlayer.bufferOptions = getBufferOptions(source.uri);
  });
  const duration = useVideoDuration(player, source, onReady);
  const frame = useVideoFrame(faceImg ? null : uri, { ...POSTER, headers });
  const poster = faceImg || frame;
  const [isOpen, setOpen] = useState(false);

  function handlePress() {
    if (duration.status === 'ready') setOpen(true);
    if (duration.status === 'failed') onRetry();
  }

  return (
    <>
      <PressableDebounce
        accessibilityRole="button"
        accessibilityLabel={duration.status === 'failed' ? duration.message : '播放原视频'}
        style={previewTile}
        onPress={handlePress}
      >
        {isOpen ? null : (
          <VideoView
            player={player}
            nativeControls={false}
            contentFit="cover"
            playsInline
            // The default surface ignores rounded corners, and lags behind when the page scrolls.
            surfaceType="textureView"
            style={styles.image}
          />
        )}
        {poster ? (
          <Picture source={toPlayableUri(optimiseImg(poster, TILE_SIZE))} contentFit="cover" style={styles.image} />
        ) : null}
        {duration.status === 'ready' ? (
          <>
            <PlayBadge size={rpx(46)} />
            <DurationBadge duration={formatTime(duration.seconds)} />
          </>
        ) : (
          <Text style={styles.message}>{duration.status === 'failed' ? duration.message : '正在读取视频…'}</Text>
        )}
      </PressableDebounce>
      <FullScreenVideo uri={uri} headers={headers} visible={isOpen} onClose={() => setOpen(false)} />
    </>
  );
}

const TILE_SIZE = rpx(240);
/** Also the style of the placeholder when no preview is shown. */
export const previewTile: ViewStyle = {
  width: TILE_SIZE,
  height: TILE_SIZE,
  alignItems: 'center',
  justifyContent: 'center',
  borderRadius: rpx(RADII.panel),
  overflow: 'hidden',
  backgroundColor: COLORS.raised,
};

const styles = StyleSheet.create({
  image: { position: 'absolute', width: '100%', height: '100%' },
  message: {
    position: 'relative',
    width: '100%',
    paddingHorizontal: rpx(28),
    paddingVertical: rpx(12),
    fontSize: rpx(TEXT_SIZES.note),
    lineHeight: rpx(34),
    textAlign: 'center',
    color: COLORS.text,
    backgroundColor: COLORS.scrim,
  },
});
