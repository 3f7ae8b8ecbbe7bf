import { useNavigation } from 'expo-router';
import type { GalleryAsset } from 'platform/src/gallery/gallery';
import { useStore } from 'zustand';
import { MAX_VIDEOS, MIN_VIDEOS } from '../core/storage/mediaLimits';
import { MultiPicker } from './album/MultiPicker';
import { importVideo, reportAlbum, withImportCard } from './importVideo';
import { type StoredVideo, VideoStore } from './VideoStore';

const VIDEOS_PER_PAGE = 20;

type MultiVideoAlbumModalProps = {
  showVideoRoll: boolean;
  setShowVideoRoll: (isOpen: boolean) => void;
  taskType: number;
};

const isGalleryAsset = (video: StoredVideo | GalleryAsset): video is GalleryAsset => 'mediaType' in video;

async function toStoredVideo(video: StoredVideo | GalleryAsset, taskType: number): Promise<StoredVideo | null> {
  if (!isGalleryAsset(video)) return { ...video, videoUrl: video.videoUrl || video.uri };
  const { id, duration, uri: originUri } = video;
  const imported = await importVideo(video, { taskType });
  return imported && { id, duration, originUri, ...imported };
}

/** Lets the user change which videos are in `VideoStore`. */
export function MultiVideoAlbumModal({ showVideoRoll, setShowVideoRoll, taskType }: MultiVideoAlbumModalProps) {
  const navigation = useNavigation();
  const currentVideos = useStore(VideoStore, ({ videoStoreList }) => videoStoreList);
  const close = () => setShowVideoRoll(false);

  async function updateVideos(selection: (StoredVideo | GalleryAsset)[]) {
    close();
    const videos: StoredVideo[] = [];
    await withImportCard(async () => {
      for (const selected of selection) {
        const video = await toStoredVideo(selected, taskType);
        if (video) videos.push(video);
      }
    });
    // After the user has left the page, the store contains the videos of another page.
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
      initialItems={currentVideos}
      prepare={(asset) => asset}
      onPick={updateVideos}
      onOpen={(album) => reportAlbum(album, taskType)}
    />
  );
}
