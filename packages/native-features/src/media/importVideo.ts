import { type GalleryAsset, gallery } from 'platform/src/gallery/gallery';
import { withLoadingCard } from '../components/loading/loadingCard';
import { flowBreadcrumb, flowError, flowMilestone, isHighMixClipType } from '../core/reports/crashReports';
import { handleFFmpegError } from '../core/reports/flowReports';
import { watchFlowStep } from '../core/reports/watchFlowStep';
import { showToast } from '../core/toast';
import { moduleMap } from '../core/tools';
import { allowUpload } from '../transfer/uploadAllowlist';
import type { AlbumOutcome } from './album/AlbumPicker';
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
  /** Of this one video. */
  maxMinutes?: number;
};

async function copyAllowed(asset: GalleryAsset, maxMinutes = Number.POSITIVE_INFINITY): Promise<ImportedVideo | null> {
  const uri = await gallery.localUri(asset.id);
  if (asset.duration > maxMinutes * 60) {
    showToast(`视频时长超出${maxMinutes}分钟，请重新选取`);
    return null;
  }
  const size = await checkAssetSizeAndGetLimitMBText(asset.id, uri);
  if (!size.ok) {
    showToast(`视频大小超过 ${size.limitMBText}MB，请重新选择`);
    return null;
  }
  const videoUrl = await copyPickedVideo(uri);
  allowUpload(uri, videoUrl);
  return { uri, videoUrl };
}

/** Copies a video of the album to where the tools work with it. Null: it can't be used, and the user knows why. */
export async function importVideo(asset: GalleryAsset, { taskType, maxMinutes }: ImportRules) {
  try {
    return await watchFlowStep('asset_select', taskType, () => copyAllowed(asset, maxMinutes));
  } catch (error) {
    reportFailure(error, taskType);
    showToast('视频获取失败');
    return null;
  }
}

export const whileImporting = <Result>(work: () => Promise<Result>) => withLoadingCard('视频处理中...', work);

/** The high-mix flows are watched from the album on. */
export function reportAlbum(album: AlbumOutcome, taskType: number) {
  if (!isHighMixClipType(taskType)) return;
  if (album.status === 'refused') return flowBreadcrumb('album_permission', 'refused', { taskType });
  flowMilestone('album_permission', { taskType });
  if (album.status === 'failed') flowError('album_list', album.error, { taskType });
  else flowMilestone('album_list', { taskType });
}
