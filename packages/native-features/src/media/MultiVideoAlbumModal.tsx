import { useNavigation } from 'expo-router';
import type { GalleryAsset } from 'platform/src/gallery/gallery';
import { useStore } from 'zustand';
import { MAX_VIDEOS, MIN_VIDEOS } from '../core/storage/mediaLimits';
import { MultiPicker } from './album/MultiPicker';
import { importVideo, reportAlbum, whileImporting } from './importVideo';
import { type StoredVideo, VideoStore } from './VideoStore';

const VIDEOS_PER_PAGE = 20;

type MultiVideoAlbumModalProps = {
  showVideoRoll: boolean;
  setShowVideoRoll: (isOpen: boolean) => void;
  taskType: number;
};

const isNew = (video: StoredVideo | GalleryAsset): video is GalleryAsset => 'mediaType' in video;

async function toStoredVideo(video: StoredVideo | GalleryAsset, taskType: number): Promise<StoredVideo | null> {
  if (!isNew(video)) return { ...video, videoUrl: video.videoUrl || video.uri };
  const { id, duration, uri: originUri } = video;
  const imported = await importVideo(video, { taskType });
  return imported && { id, duration, originUri, ...imported };
}

/** Picks the videos of `VideoStore`, starting from those that are in it. */
export function MultiVideoAlbumModal({ showVideoRoll, setShowVideoRoll, taskType }: MultiVideoAlbumModalProps) {
  const navigation = useNavigation();
  const picked = useStore(VideoStore, ({ videoStoreList }) => videoStoreList);
  const close = () => setShowVideoRoll(false);

  async function take(choice: (StoredVideo | GalleryAsset)[]) {
    close();
    const videos: StoredVideo[] = [];
    await whileImporting(async () => {
      for (const chosen of choice) {
        const video = await toStoredVideo(chosen, taskType);
        if (video) videos.push(video);
      }
    });
    // Whoever left the page starts from nothing the next time.
    if (navigation.isFocused()) VideoStore.getState().updateVideoStoreList(videos);
  }

  return (
    <MultiPicker<StoredVideo | GalleryAsset>
      visible={showVideoRoll}
      onClose={close}
      kind="video"
      pageSize={VIDEOS_PER_PAGE}
      minCount={MIN_VIDEOS}
      maxCount={MAX_VIDEOS}
      initialItems={picked}
      prepare={(asset) => asset}
      onPick={take}
      onOpen={(album) => reportAlbum(album, taskType)}
    />
  );
}
