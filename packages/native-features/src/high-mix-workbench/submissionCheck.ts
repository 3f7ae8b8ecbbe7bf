import { getMaxVideoMinutes, MAX_VIDEOS, MIN_VIDEOS } from '../core/storage/mediaLimits';
import { isTooLong } from '../media/pickedVideoChecks';
import type { StoredVideo } from '../media/VideoStore';
import { buildCloudMaterialOptions } from './cloudMaterial';
import type { EpisodeList } from './episodeList';
import { MAX_EPISODE_SELECTION, MIN_EPISODE_SELECTION } from './episodes';
import type { HighMixMaterialSource } from './materialSource';

/** Returns an error message for the user, or null if the videos can be submitted. */
export function validateAlbumVideos(videos: readonly StoredVideo[]) {
  if (videos.length < MIN_VIDEOS) return `请至少导入${MIN_VIDEOS}个视频`;
  if (videos.length > MAX_VIDEOS) return `最多导入${MAX_VIDEOS}个视频`;
  return isTooLong(videos) ? `视频总长超出 ${getMaxVideoMinutes()} 分钟，请删除部分视频` : null;
}

/** Like `validateAlbumVideos`, for the episodes of a drama or cloud drive. */
export function validateEpisodes(
  source: HighMixMaterialSource,
  { status, data, selectedPaths }: Pick<EpisodeList, 'status' | 'data' | 'selectedPaths'>,
) {
  if (!data?.selected_episode.length) return '请先获取剧集';
  if (source === 'search' && status !== 'ready') {
    return status === 'failed' ? '剧集加载失败，请重新选择剧集' : '剧集准备中，请稍后重试';
  }
  if (selectedPaths.length < MIN_EPISODE_SELECTION) return `请至少选择${MIN_EPISODE_SELECTION}集`;
  if (selectedPaths.length > MAX_EPISODE_SELECTION) return `最多选择${MAX_EPISODE_SELECTION}集`;
  try {
    buildCloudMaterialOptions(data, selectedPaths);
    return null;
  } catch (error) {
    return (error instanceof Error && error.message) || '剧集素材无效，请重新获取';
  }
}
