import { useIsFocused } from 'expo-router';
import { files } from 'platform/src/files/files';
import { gallery } from 'platform/src/gallery/gallery';
import { useAbortSignal } from '../core/navigation/useAbortSignal';
import { showToast } from '../core/toast';
import { createFileDownload } from '../tasks/createFileDownload';
import { DownloadManager } from '../transfer/DownloadManager';
import { normalizeMediaLibraryVideoPath } from '../transfer/mp4File';
import { useSaveToAlbum } from '../transfer/useSaveToAlbum';

async function saveVideo(url: string) {
  const downloaded = await DownloadManager.downloadFile(url);
  let path = downloaded;
  try {
    path = await normalizeMediaLibraryVideoPath(downloaded);
    await gallery.save(path);
  } finally {
    // The album has its own copy.
    for (const file of new Set([downloaded, path])) await files.remove(file).catch(() => {});
  }
}

/** Saves videos to the phone's album, even after the page has closed. The next call retries the failed ones. */
export function useSaveVideos(taskId: string, urls: readonly string[], onAllSaved: () => void) {
  const abortSignal = useAbortSignal(useIsFocused());
  // Identifies the videos by their index, as their URLs change when the page loads them again.
  const indexes = [...urls.keys()];
  const { saveMissing, areSaved, progress } = useSaveToAlbum<number>({ name: taskId });

  async function saveAll() {
    if (progress) return;
    const download = createFileDownload(taskId, urls, ({ video_list }) => video_list);
    const { savedCount, unsaved } = await saveMissing(indexes, { save: (index) => download(index, saveVideo) });
    const failures = unsaved.length;
    if (failures > 0) return showToast(`${savedCount}个视频已保存，${failures}个保存失败，请重试`);
    showToast('保存成功');
    if (abortSignal.current) onAllSaved();
  }

  return { saveAll, progress, isAllSaved: areSaved(indexes) };
}
