import { useIsFocused } from 'expo-router';
import { useState } from 'react';
import { useLoadingCard } from '../components/loading/loadingCard';
import { getMaxVideoMinutes } from '../core/mediaLimits';
import { hasBeenExplained } from '../core/request/serviceClient';
import { showToast } from '../core/toast';
import { useVisit } from '../core/useVisit';
import type { PackagingVideoInfo } from '../creation-settings/packaging/packagingVideo';
import { importLinkedVideo } from './importLinkedVideo';

type LinkImport =
  | { status: 'idle' }
  | { status: 'busy' }
  | { status: 'failed' }
  /** `limit` in minutes. */
  | { status: 'tooLong'; limit: number };

const IDLE: LinkImport = { status: 'idle' };

/** Brings in the video behind a share link. It ends when the user turns to another page. */
export function usePackagingVideoImport(onReady: (video: PackagingVideoInfo) => void) {
  const [state, setState] = useState(IDLE);
  const isFocused = useIsFocused();
  const visit = useVisit(isFocused);
  if (!isFocused && state !== IDLE) setState(IDLE);
  const isBusy = state.status === 'busy';
  useLoadingCard(isBusy, '正在解析视频');

  async function extract(shareText: string) {
    const signal = visit.current;
    if (!signal || isBusy) return;
    setState({ status: 'busy' });
    try {
      const video = await importLinkedVideo(shareText, signal);
      if (signal.aborted) return;
      const limit = getMaxVideoMinutes();
      const isTooLong = limit !== undefined && Number(video.durationSeconds) > limit * 60;
      setState(isTooLong ? { status: 'tooLong', limit } : IDLE);
      if (!isTooLong) onReady(video);
    } catch (reason) {
      if (signal.aborted) return;
      setState({ status: 'failed' });
      if (!hasBeenExplained(reason)) showToast('暂时无法提取\n请检查链接后重试');
    }
  }

  return { state, extract, reset: () => setState(IDLE) };
}
