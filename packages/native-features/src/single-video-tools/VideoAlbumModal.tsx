import { useNavigation } from 'expo-router';
import type { GalleryAsset } from 'platform/src/gallery/gallery';
import { prefetchPages } from 'platform/src/prefetch/prefetch';
import { useEffect } from 'react';
import { openPage } from '../core/navigation/openPage';
import { useAbortSignal } from '../core/navigation/useAbortSignal';
import { getMaxVideoMinutes } from '../core/storage/mediaLimits';
import { formatTime } from '../core/texts/time';
import { showToast } from '../core/toast';
import { getTool } from '../core/tools';
import { AlbumPicker } from '../media/album/AlbumPicker';
import { importVideo, reportAlbum, withImportCard } from '../media/importVideo';

const VIDEOS_PER_PAGE = 20;

type SelectedVideo = {
  /** URI of the copy in the cache, or of the original if there was no space for a copy. */
  videoUrl: string;
  source: 'local';
  /** Like "01:30". */
  duration: string;
  durationSeconds: number;
  faceImg: string;
};

type VideoAlbumModalProps = {
  showVideoRoll: boolean;
  setShowVideoRoll: (isOpen: boolean) => void;
  taskType: number;
  /** By default the tool's next page opens. */
  onVideoSelected?: (video: SelectedVideo) => void;
};

function openPreview(video: SelectedVideo, taskType: number) {
  const { videoUrl, duration, durationSeconds, faceImg } = video;
  const pathname = getTool(taskType)?.next;
  if (!pathname) return showToast('敬请期待');
  openPage({ pathname, params: { faceImg, videoUrl, clipType: taskType, duration, durationSeconds } });
}

/** Picks a video for a tool. The import continues if this component unmounts when the album closes. */
export function VideoAlbumModal({ showVideoRoll, setShowVideoRoll, taskType, onVideoSelected }: VideoAlbumModalProps) {
  const navigation = useNavigation();
  const abortSignal = useAbortSignal(showVideoRoll);
  const close = () => setShowVideoRoll(false);
  const nextPage = getTool(taskType)?.next;
  useEffect(() => {
    if (nextPage) prefetchPages(nextPage);
  }, [nextPage]);

  async function pick(asset: GalleryAsset) {
    // Ignores a second quick tap.
    if (!abortSignal.current) return;
    abortSignal.current = null;
    close();
    const imported = await withImportCard(() => importVideo(asset, { taskType, maxMinutes: getMaxVideoMinutes() }));
    if (!imported || !navigation.isFocused()) return;
    const { duration: durationSeconds, uri: faceImg } = asset;
    const duration = formatTime(durationSeconds);
    const video: SelectedVideo = { videoUrl: imported.videoUrl, source: 'local', duration, durationSeconds, faceImg };
    if (onVideoSelected) onVideoSelected(video);
    else openPreview(video, taskType);
  }

  return (
    <AlbumPicker
      visible={showVideoRoll}
      onClose={close}
      kind="video"
      pageSize={VIDEOS_PER_PAGE}
      onPress={pick}
      onOpen={(album) => reportAlbum(album, taskType)}
    />
  );
}
