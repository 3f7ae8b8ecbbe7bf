import { keepPreviousData, useQuery } from '@tanstack/react-query';
import { useEffect, useRef, useState } from 'react';
import { useConfirmDialog } from '../../components/confirmDialog/useConfirmDialog';
import type { VideoPlayerHandle } from '../../components/video/VideoPlayer';
import { DownloadManager } from '../../transfer/DownloadManager';
import { preparePreviewVideoSource } from '../../transfer/preparePreviewVideoSource';
import { handleVideoLoadError } from './handleVideoLoadError';
import type { TaskResult } from './taskResult';

/** The player starts after the page transition, which would stutter otherwise. */
const PAGE_TRANSITION_MS = 500;

const FAILED_TEXT = '视频加载失败，请重试';
const UNSUPPORTED_DIALOG = {
  content: '视频暂无法播放，您可直接下载到相册查看',
  confirmText: '知道了',
  showCancel: false,
};

type LoadingState = {
  /** The URL of the video is loading. */
  isFetching: boolean;
  refreshUrls?: () => Promise<unknown>;
};

/** Prepares the video of a result for the player. */
export function useResultVideo(result: TaskResult, { isFetching, refreshUrls }: LoadingState) {
  const { source, images, featureData, headers, needsPreparation, taskId } = result;
  const isVideo = !images && source !== '';
  const player = useRef<VideoPlayerHandle>(null);
  const [playback, setPlayback] = useState<'loading' | 'playing' | 'failed'>('loading');
  const [reason, setReason] = useState(FAILED_TEXT);
  const showDialog = useConfirmDialog();

  const [canPrepare, setCanPrepare] = useState(needsPreparation);
  useEffect(() => {
    const timer = setTimeout(() => setCanPrepare(true), PAGE_TRANSITION_MS);
    return () => clearTimeout(timer);
  }, []);

  const {
    data: uri = '',
    isError,
    refetch,
  } = useQuery({
    queryKey: ['playableVideo', taskId, source],
    queryFn: () =>
      preparePreviewVideoSource({
        videoUrl: source,
        featureData,
        headers,
        cacheKeySource: taskId || source,
        downloadFile: DownloadManager.downloadFile,
      }),
    enabled: isVideo && canPrepare,
    // A video that plays continues when its URL is signed again.
    placeholderData: playback === 'playing' ? keepPreviousData : undefined,
    // The prepared file may be deleted once the page is closed.
    gcTime: 0,
  });

  const isWaiting = isFetching && !images && playback !== 'playing';
  return {
    player,
    /** Empty until the video can be played. */
    uri: isWaiting ? '' : uri,
    /** Undefined if there is no video. */
    state: isWaiting ? 'loading' : isVideo ? (isError ? 'failed' : playback) : undefined,
    /** Why the video does not play. */
    reason,
    async retry() {
      setPlayback('loading');
      setReason(FAILED_TEXT);
      await refreshUrls?.();
      void refetch();
    },
    onLoadFinished: () => setPlayback('playing'),
    onLoadError(error: Error) {
      setPlayback('failed');
      handleVideoLoadError(error, {
        showToast: setReason,
        showUnsupportedDialog: () => showDialog(UNSUPPORTED_DIALOG),
      });
    },
  };
}
