/*
 * Shows one example of a template, either an image or a video with its cover. A video starts as
 * 'loading' with the cover and a spinner, and the cover goes once the player reports 'ready'. On
 * 'failed' the player is removed and the cover returns with a retry button, which goes back to
 * 'loading' and so mounts a new player. Stopping playback resets this cycle.
 */
import { Picture } from 'platform/src/picture/Picture';
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, useWindowDimensions, View } from 'react-native';
import { CoverPicture } from '../../components/CoverPicture';
import { Text } from '../../components/Text';
import { MediaFailed } from '../../components/video/MediaFailed';
import { VideoPlayer } from '../../components/video/VideoPlayer';
import type { AiTemplateDetail } from '../../core/api/templateApi';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { optimiseImg } from '../../core/utils/urls';
import { WorkCollectionType } from '../../media/mediaKinds';
import { templateRpx } from './templateRpx';

type MediaPageProps = {
  item: AiTemplateDetail['material_media'][number];
  /** False: only shows the cover, as several players at once would slow down the phone. */
  isPlaying: boolean;
};

/** One example of a template in full width. */
export function MediaPage({ item, isPlaying }: MediaPageProps) {
  const { width } = useWindowDimensions();
  const [videoState, setVideoState] = useState<'loading' | 'ready' | 'failed'>('loading');
  // Set during render, so React renders again with the new state before it draws the children. A
  // page that stops playing gets its cover back, and its next player starts from 'loading'. The
  // check for 'loading' is needed to end the repeated renders.
  if (!isPlaying && videoState !== 'loading') setVideoState('loading');
  // For an image, video_url holds the address of the picture, which is why it goes to CoverPicture
  // below.
  const isImage = item.work_collection_type === WorkCollectionType.Image;
  const hasVideo = !isImage && item.video_url !== '';
  // False for images and for examples without a video, so these never get a player or a spinner.
  // The latter show their cover with a notice instead.
  const hasPlayer = isPlaying && hasVideo;

  return (
    <View style={styles.page}>
      {isImage ? <CoverPicture uri={item.video_url} width={width} contentFit="contain" /> : null}
      {isImage || videoState === 'ready' ? null : <Picture source={optimiseImg(item.thumb_url, width)} />}
      {hasPlayer && videoState !== 'failed' ? (
        <VideoPlayer
          uri={item.video_url}
          showCustomControls
          onLoadFinished={() => setVideoState('ready')}
          onLoadError={() => setVideoState('failed')}
          style={StyleSheet.absoluteFill}
        />
      ) : null}
      {hasPlayer && videoState === 'loading' ? <ActivityIndicator color={COLORS.text} /> : null}
      {isImage || hasVideo ? null : <Text style={styles.noPreview}>暂无成片预览</Text>}
      {videoState === 'failed' ? <MediaFailed onRetry={() => setVideoState('loading')} /> : null}
    </View>
  );
}

/**
 * The page centers its children, while the player is laid over the whole page and takes no part in
 * this.
 */
const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  noPreview: {
    paddingHorizontal: templateRpx(32),
    paddingVertical: templateRpx(20),
    borderRadius: templateRpx(RADII.pill),
    color: COLORS.text,
    fontSize: templateRpx(TEXT_SIZES.small),
    backgroundColor: COLORS.scrim,
  },
});
