import Plus from 'lucide-react-native/icons/plus';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { DragGrid } from '../components/dragGrid/DragGrid';
import { DurationBadge } from '../components/video/DurationBadge';
import { FullScreenVideo } from '../components/video/FullScreenVideo';
import { formatTime } from '../core/texts/time';
import { COLORS, RADII } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { RemoveButton } from './RemoveButton';
import { RequestPhotoPermission } from './RequestPhotoPermission';
import { type StoredVideo, VideoStore } from './VideoStore';
import { VideoThumbnailImage } from './VideoThumbnailImage';

const COLUMNS = 4;

/** The videos in `VideoStore`. The user can play, remove and reorder them. */
export function VideoGrid({ onAdd }: { onAdd: () => void }) {
  const { videoStoreList: videos, updateVideoStoreList } = useStore(VideoStore);
  const [playedVideo, setPlayedVideo] = useState<StoredVideo>();

  return (
    <>
      <DragGrid
        items={videos}
        columns={COLUMNS}
        getLabel={(_video, index) => `播放第${index + 1}个视频`}
        onPress={setPlayedVideo}
        onReorder={updateVideoStoreList}
        renderItem={(video) => <VideoTile {...video} />}
        renderControl={(video, index) => (
          <RemoveButton
            label={`删除第${index + 1}个视频`}
            onPress={() => updateVideoStoreList(videos.filter(({ id }) => id !== video.id))}
          />
        )}
        lastTile={
          <RequestPhotoPermission
            permission="videoRead"
            showAuthorizationPrompt
            accessibilityLabel="添加视频"
            onPress={onAdd}
            style={[styles.tile, styles.add]}
          >
            <Plus size={rpx(56)} color={COLORS.quietText} strokeWidth={2} />
          </RequestPhotoPermission>
        }
      />
      <FullScreenVideo
        uri={playedVideo?.videoUrl ?? playedVideo?.uri ?? ''}
        visible={playedVideo !== undefined}
        onClose={() => setPlayedVideo(undefined)}
      />
    </>
  );
}

const VideoTile = ({ uri, originUri, duration }: StoredVideo) => (
  <View style={styles.tile}>
    <VideoThumbnailImage uri={uri} originUri={originUri} isVideo contentFit="cover" style={styles.picture} />
    <DurationBadge duration={formatTime(duration)} />
  </View>
);

const styles = StyleSheet.create({
  tile: { flex: 1, margin: rpx(8), borderRadius: rpx(RADII.card), overflow: 'hidden', backgroundColor: COLORS.raised },
  add: { alignItems: 'center', justifyContent: 'center' },
  picture: { flex: 1 },
});
