import { useVideoPlayer, VideoView } from 'expo-video';
import { Picture } from 'platform/src/picture/Picture';
import { useState } from 'react';
import { StyleSheet, type ViewStyle } from 'react-native';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { DurationBadge } from '../../components/video/DurationBadge';
import { FullScreenVideo } from '../../components/video/FullScreenVideo';
import { RetryableVideo } from '../../components/video/RetryableVideo';
import { PlayMark } from '../../components/video/videoIcons';
import { createVideoSource } from '../../components/video/videoSource';
import { formatTime } from '../../core/texts/time';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { toPlayableUri } from '../../core/utils/localVideoUri';
import { optimiseImg } from '../../core/utils/urls';
import { useVideoFrame } from '../../media/useVideoFrame';
import { getVideoRequestHeaders } from '../../transfer/linkedVideos';
import { useVideoLength } from './useVideoLength';

const POSTER = { time: 200, quality: 0.8 };

type PackagingVideoPreviewProps = {
  uri: string;
  /** Its cover. Without one a frame stands in. */
  faceImg?: string;
  /** Called with the length in seconds. */
  onReady: (seconds: number) => void;
};

/** The video to be packaged, small. A press plays it over the whole screen. */
export const PackagingVideoPreview = (props: PackagingVideoPreviewProps) => (
  <RetryableVideo uri={props.uri}>{(tryAgain) => <Tile {...props} onRetry={tryAgain} />}</RetryableVideo>
);

function Tile({ uri, faceImg, onReady, onRetry }: PackagingVideoPreviewProps & { onRetry: () => void }) {
  const headers = getVideoRequestHeaders(undefined, uri);
  const [source] = useState(() => createVideoSource(uri, headers));
  const player = useVideoPlayer(source);
  const length = useVideoLength(player, source, onReady);
  const frame = useVideoFrame(faceImg ? null : uri, { ...POSTER, headers });
  const poster = faceImg || frame;
  const [isOpen, setOpen] = useState(false);

  function press() {
    if (length.status === 'ready') setOpen(true);
    if (length.status === 'failed') onRetry();
  }

  return (
    <>
      <PressableDebounce
        accessibilityRole="button"
        accessibilityLabel={length.status === 'failed' ? length.message : '播放原视频'}
        style={previewTile}
        onPress={press}
      >
        {isOpen ? null : (
          <VideoView
            player={player}
            nativeControls={false}
            contentFit="cover"
            playsInline
            // The other kind ignores round corners and lags behind a scrolling page.
            surfaceType="textureView"
            style={styles.picture}
          />
        )}
        {poster ? (
          <Picture source={toPlayableUri(optimiseImg(poster, TILE_SIZE))} contentFit="cover" style={styles.picture} />
        ) : null}
        {length.status === 'ready' ? (
          <>
            <PlayMark size={rpx(46)} />
            <DurationBadge duration={formatTime(length.seconds)} />
          </>
        ) : (
          <Text style={styles.note}>{length.status === 'failed' ? length.message : '正在读取视频…'}</Text>
        )}
      </PressableDebounce>
      <FullScreenVideo uri={uri} headers={headers} visible={isOpen} onClose={() => setOpen(false)} />
    </>
  );
}

const TILE_SIZE = rpx(240);
/** The shape of the tile, also when it has no video to show. */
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
  picture: { position: 'absolute', width: '100%', height: '100%' },
  note: {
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
