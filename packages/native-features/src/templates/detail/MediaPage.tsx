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
  /** All others only show their cover: one player is all that a phone has to bear. */
  isPlaying: boolean;
};

/** One example of a template over the whole width. */
export function MediaPage({ item, isPlaying }: MediaPageProps) {
  const { width } = useWindowDimensions();
  const [video, setVideo] = useState<'loading' | 'ready' | 'failed'>('loading');
  if (!isPlaying && video !== 'loading') setVideo('loading');
  const isImage = item.work_collection_type === WorkCollectionType.Image;
  const hasFilm = !isImage && item.video_url !== '';
  const hasPlayer = isPlaying && hasFilm;

  return (
    <View style={styles.page}>
      {isImage ? <CoverPicture address={item.video_url} width={width} contentFit="contain" /> : null}
      {isImage || video === 'ready' ? null : <Picture source={optimiseImg(item.thumb_url, width)} />}
      {hasPlayer && video !== 'failed' ? (
        <VideoPlayer
          uri={item.video_url}
          showCustomControls
          onLoadFinished={() => setVideo('ready')}
          onLoadError={() => setVideo('failed')}
          style={StyleSheet.absoluteFill}
        />
      ) : null}
      {hasPlayer && video === 'loading' ? <ActivityIndicator color={COLORS.text} /> : null}
      {isImage || hasFilm ? null : <Text style={styles.nothing}>暂无成片预览</Text>}
      {video === 'failed' ? <MediaFailed onRetry={() => setVideo('loading')} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  nothing: {
    paddingHorizontal: templateRpx(32),
    paddingVertical: templateRpx(20),
    borderRadius: templateRpx(RADII.pill),
    color: COLORS.text,
    fontSize: templateRpx(TEXT_SIZES.small),
    backgroundColor: COLORS.scrim,
  },
});
