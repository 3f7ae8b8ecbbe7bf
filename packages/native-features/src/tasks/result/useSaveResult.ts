import { useIsFocused } from 'expo-router';
import { useAbortSignal } from '../../core/navigation/useAbortSignal';
import { flowBreadcrumb, flowError, flowMilestone, isHighMixClipType } from '../../core/reports/crashReports';
import { showToast } from '../../core/toast';
import { isWebUrl } from '../../core/utils/urls';
import { useSaveToAlbum } from '../../transfer/useSaveToAlbum';
import { createFileDownload } from '../createFileDownload';
import { describeSaveFailure } from './saveFailure';
import { saveImage, saveVideo } from './saveResult';
import { readTaskResult, type TaskResult } from './taskResult';

type SaveOptions = {
  saveToLibrary?: (path: string) => Promise<unknown>;
  /** Called after a save if the page is still in front. */
  onSaved: (message: string) => void;
};

const getUrls = ({ images, source }: TaskResult) => images ?? [source];

/** Saves a result to the phone's album. Continues when the user leaves the page. */
export function useSaveResult(result: TaskResult, { saveToLibrary, onSaved }: SaveOptions) {
  const { images, source, taskType, from, taskId } = result;
  // Identifies the videos and images by their index, as their URLs change when the page loads them again.
  const { saveMissing, areSaved, progress } = useSaveToAlbum<number>({ name: taskId || source });
  const abortSignal = useAbortSignal(useIsFocused());
  const isInFront = () => abortSignal.current !== null;
  const download = createFileDownload(taskId, getUrls(result), (task) => getUrls(readTaskResult({}, task)));

  async function saveResultVideo(playbackUri: string) {
    if (!playbackUri) return showToast('视频地址无效，请重试');
    const isReported = isHighMixClipType(taskType);
    if (isReported) flowBreadcrumb('download', 'start', { taskType, from });
    const { failure } = await saveMissing([0], {
      save: (index, onProgress) =>
        download(index, (url) =>
          saveVideo(result, {
            // The player can play a local file.
            playbackUri: isWebUrl(playbackUri) ? url : playbackUri,
            onProgress,
            saveToLibrary,
          }),
        ),
    });
    if (failure) {
      if (isReported) flowError('download', failure, { taskType, from });
      const reason = describeSaveFailure(failure);
      return showToast(isInFront() ? reason : `视频没有保存：${reason}`);
    }
    if (isReported) flowMilestone('download', { taskType, from });
    if (isInFront()) onSaved('保存成功');
    else showToast('视频已保存至相册');
  }

  async function saveResultImages(urls: string[]) {
    if (urls.length === 0) return showToast('暂无可保存的图片');
    const { savedCount } = await saveMissing([...urls.keys()], { save: (index) => download(index, saveImage) });
    if (savedCount === 0) showToast('保存图片失败，请重试');
    else (isInFront() ? onSaved : showToast)('图片已保存至相册');
  }

  function describeProgress(percent: number) {
    if (images) return '图片保存中';
    return from === 'realDownload' ? `视频下载中...${Math.floor(percent)}%` : '视频保存中';
  }

  return {
    /** Empty while nothing is being saved. */
    progressText: progress ? describeProgress(progress.percent) : '',
    isSaved: areSaved([...getUrls(result).keys()]),
    /** `playbackUri`: what the player plays. */
    async save(playbackUri: string) {
      if (!progress) await (images ? saveResultImages(images) : saveResultVideo(playbackUri));
    },
  };
}
