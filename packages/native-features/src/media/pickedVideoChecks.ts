import { getMaxVideoMinutes, MIN_VIDEOS } from '../core/mediaLimits';
import { showToast } from '../core/toast';
import type { StoredVideo } from './VideoStore';

export const getTotalSeconds = (videos: readonly StoredVideo[]) =>
  videos.reduce((sum, { duration }) => sum + duration, 0);

export const getTotalMinutes = (videos: readonly StoredVideo[]) => Math.round(getTotalSeconds(videos) / 60);

/** By the minutes that the page shows: what reads as the limit passes. */
export function isTooLong(videos: readonly StoredVideo[]) {
  const limit = getMaxVideoMinutes();
  return limit !== undefined && getTotalMinutes(videos) > limit;
}

/** Whether a tool that takes several videos can start with these. The user is told the first reason why not. */
export function checkPickedVideos(videos: readonly StoredVideo[], lengthFirst = false) {
  const tooFew = videos.length < MIN_VIDEOS && `视频数量至少${MIN_VIDEOS}个`;
  const tooLong = isTooLong(videos) && `视频总长超出 ${getMaxVideoMinutes()} 分钟，请删除 1个或以上视频`;
  const problem = lengthFirst ? tooLong || tooFew : tooFew || tooLong;
  if (problem) showToast(problem);
  return !problem;
}
