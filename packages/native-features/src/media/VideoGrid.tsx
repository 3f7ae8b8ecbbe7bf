import Plus from 'lucide-react-native/icons/plus';
import X from 'lucide-react-native/icons/x';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DragGrid } from '../components/dragGrid/DragGrid';
import { PressableDebounce } from '../components/PressableDebounce';
import { Text } from '../components/Text';
import { VideoWindow } from '../components/video/VideoWindow';
import { appEventBus } from '../core/appEvents';
import { COLORS, RADII, TEXT_SIZES } from '../core/look';
import { rpx } from '../core/rpx';
import { formatTime } from '../core/time';
import { RequestPhotoPermission } from './RequestPhotoPermission';
import { type StoredVideo, VideoStore } from './VideoStore';
import { VideoThumbnailImage } from './VideoThumbnailImage';

const COLUMNS = 4;
const endDrag = () => appEventBus.emit('ImageDragEnd');

/** The picked videos: to watch, to remove, and to drag into the order in which the tool takes them. */
export function VideoGrid({ onAdd }: { onAdd: () => void }) {
  const { videoStoreList: videos, updateVideoStoreList } = VideoStore();
  const [played, setPlayed] = useState<StoredVideo>();
  // The grid goes with its last video, and the page around it must scroll again.
  useEffect(() => endDrag, []);

  return (
    <>
      <DragGrid
        items={videos}
        columns={COLUMNS}
        getLabel={(_video, index) => `播放第${index + 1}个视频`}
        onPress={setPlayed}
        onReorder={updateVideoStoreList}
        onDragStart={() => appEventBus.emit('ImageDragStart')}
        onDragEnd={endDrag}
        renderItem={(video) => <VideoTile {...video} />}
        renderControl={(video, index) => (
          <PressableDebounce
            accessibilityRole="button"
            accessibilityLabel={`删除第${index + 1}个视频`}
            hitSlop={rpx(12)}
            onPress={() => updateVideoStoreList(videos.filter(({ id }) => id !== video.id))}
            style={styles.remove}
          >
            <X size={rpx(26)} color={COLORS.text} strokeWidth={3} />
          </PressableDebounce>
        )}
        lastTile={
          <RequestPhotoPermission
            permission="videoRead"
            showAuthorizationPrompt
            accessibilityRole="button"
            accessibilityLabel="添加视频"
            onPress={onAdd}
            style={[styles.tile, styles.add]}
          >
            <Plus size={rpx(56)} color={COLORS.quietText} strokeWidth={2} />
          </RequestPhotoPermission>
        }
      />
      <VideoWindow
        uri={played?.videoUrl ?? played?.uri ?? ''}
        visible={played !== undefined}
        onClose={() => setPlayed(undefined)}
      />
    </>
  );
}

const VideoTile = ({ uri, originUri, duration }: StoredVideo) => (
  <View style={styles.tile}>
    <VideoThumbnailImage uri={uri} originUri={originUri} isVideo contentFit="cover" style={styles.picture} />
    <Text style={styles.duration}>{formatTime(duration)}</Text>
  </View>
);

const styles = StyleSheet.create({
  tile: { flex: 1, margin: rpx(8), borderRadius: rpx(RADII.card), overflow: 'hidden', backgroundColor: COLORS.raised },
  add: { alignItems: 'center', justifyContent: 'center' },
  picture: { flex: 1 },
  duration: {
    position: 'absolute',
    left: 0,
    bottom: 0,
    paddingHorizontal: rpx(10),
    borderTopRightRadius: rpx(RADII.card),
    color: COLORS.text,
    fontSize: rpx(TEXT_SIZES.badge),
    lineHeight: rpx(36),
    fontVariant: ['tabular-nums'],
    backgroundColor: 'rgba(18, 18, 18, 0.7)',
  },
  remove: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: rpx(44),
    height: rpx(44),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(RADII.pill),
    backgroundColor: COLORS.chosen,
  },
});
