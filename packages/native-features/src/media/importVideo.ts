import { type GalleryAsset, gallery } from 'platform/src/gallery/gallery';
import { withLoadingCard } from '../components/loading/loadingCard';
import { flowBreadcrumb, flowError, flowMilestone, isHighMixClipType } from '../core/reports/crashReports';
import { handleFFmpegError } from '../core/reports/flowReports';
import { reportFlowStep } from '../core/reports/reportFlowStep';
import { showToast } from '../core/toast';
import { moduleMap } from '../core/tools';
import { allowUpload } from '../transfer/uploadAllowlist';
import type { AlbumResult } from './album/AlbumPicker';
import { checkAssetSizeAndGetLimitMBText } from './assetFile';
import { copyPickedVideo } from './copyPickedVideo';

const FAILED_IMPORT = '10100';

function reportFailure(error: unknown, taskType: number) {
  const { module = '', code = '' } = moduleMap[taskType] ?? {};
  handleFFmpegError(error, { module: `${module}-本地上传视频`, code: Number(`${code}${FAILED_IMPORT}`) });
}

type ImportedVideo = { uri: string; videoUrl: string };

type ImportRules = {
  taskType: number;
  /** Limit for a single video. */
  maxMinutes?: number;
};

async function copyIfAllowed(
  asset: GalleryAsset,
  maxMinutes = Number.POSITIVE_INFINITY,
): Promise<ImportedVideo | null> {
  const uri = await gallery.getLocalUri(asset.id);
  if (asset.duration > maxMinutes * 60) {
    showToast(`视频时长超出${maxMinutes}分钟，请重新选取`);
    return null;
  }
  const sizeCheck = await checkAssetSizeAndGetLimitMBText(asset.id, uri);
  if (!sizeCheck.ok) {
    showToast(`视频大小超过 ${sizeCheck.limitMBText}MB，请重新选择`);
    return null;
  }
  const videoUrl = await copyPickedVideo(uri);
  allowUpload(uri, videoUrl);
  return { uri, videoUrl };
}

/** Copies a video from the album to the cache. If it can't be used, shows the reason and returns null. */
export async function importVideo(asset: GalleryAsset, { taskType, maxMinutes }: ImportRules) {
  try {
    return await reportFlowStep('asset_select', taskType, () => copyIfAllowed(asset, maxMinutes));
  } catch (error) {
    reportFailure(error, taskType);
    showToast('视频获取失败');
    return null;
  }
}

export const withImportCard = <Result>(action: () => Promise<Result>) => withLoadingCard('视频处理中...', action);

/** Only reports the high-mix tools. */
export function reportAlbum(album: AlbumResult, taskType: number) {
  if (!isHighMixClipType(taskType)) return;
  if (album.status === 'denied') return flowBreadcrumb('album_permission', 'refused', { taskType });
  flowMilestone('album_permission', { taskType });
  if (album.status === 'failed') flowError('album_list', album.error, { taskType });
  else flowMilestone('album_list', { taskType });
}
