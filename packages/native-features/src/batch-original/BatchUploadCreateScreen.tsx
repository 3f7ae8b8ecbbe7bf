import { StyleSheet } from 'react-native';
import { useStore } from 'zustand';
import { Page } from '../components/Page';
import { rpx } from '../core/theme/rpx';
import { TASK_TYPES } from '../core/tools';
import { startBatchUpload } from '../creation/handOff';
import { checkPickedVideos } from '../media/pickedVideoChecks';
import { getVideoUris, useScopedVideoStore, VideoStore } from '../media/VideoStore';
import { PreviewVideo } from '../single-video-tools/PreviewVideo';
import { UploadMore } from '../single-video-tools/UploadMore';

function submit() {
  const { videoStoreList } = VideoStore.getState();
  startBatchUpload({
    videoUrls: getVideoUris(videoStoreList),
    params: { task_type: TASK_TYPES.BATCH_ORIGINAL },
    extra: JSON.stringify({ task_type: TASK_TYPES.BATCH_ORIGINAL }),
  });
}

/** 批量原创: creates an original video from each of several videos. */
export function BatchUploadCreateScreen() {
  const isEmpty = useStore(VideoStore, ({ videoStoreList }) => videoStoreList.length === 0);
  useScopedVideoStore();
  return (
    <Page title="批量原创">
      <PreviewVideo
        taskType={TASK_TYPES.BATCH_ORIGINAL}
        submitText="一键批量原创"
        needScroll={false}
        onBeforeSubmit={() => checkPickedVideos(VideoStore.getState().videoStoreList)}
        onSucess={submit}
      >
        <UploadMore taskType={TASK_TYPES.BATCH_ORIGINAL} containerStyle={[styles.videos, isEmpty && styles.fill]} />
      </PreviewVideo>
    </Page>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  videos: { marginTop: rpx(24), marginHorizontal: rpx(24) },
});
