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
import { importVideo, reportAlbum, whileImporting } from '../media/importVideo';

const VIDEOS_PER_PAGE = 20;

type SelectedVideo = {
  /** The address of a copy in the cache. */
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
  /** Without it the tool's next page opens. */
  onVideoSelected?: (video: SelectedVideo) => void;
};

function openPreview(video: SelectedVideo, taskType: number) {
  const { videoUrl, duration, durationSeconds, faceImg } = video;
  const pathname = getTool(taskType)?.next;
  if (!pathname) return showToast('敬请期待');
  openPage({ pathname, params: { faceImg, videoUrl, clipType: taskType, duration, durationSeconds } });
}

/** Picks one video for a tool. It arrives also when the caller drops this component as soon as it closes. */
export function VideoAlbumModal({ showVideoRoll, setShowVideoRoll, taskType, onVideoSelected }: VideoAlbumModalProps) {
  const navigation = useNavigation();
  const visit = useAbortSignal(showVideoRoll);
  const close = () => setShowVideoRoll(false);
  const nextPage = getTool(taskType)?.next;
  useEffect(() => {
    if (nextPage) prefetchPages(nextPage);
  }, [nextPage]);

  async function pick(asset: GalleryAsset) {
    // A second quick tap is no second choice.
    if (!visit.current) return;
    visit.current = null;
    close();
    const imported = await whileImporting(() => importVideo(asset, { taskType, maxMinutes: getMaxVideoMinutes() }));
    // The user may have left the page meanwhile.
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
