import { videoDuration } from 'platform/src/videoDuration/videoDuration';
import { formatTime } from '../core/texts/time';
import { isWebUrl } from '../core/utils/urls';
import { DownloadManager } from '../transfer/DownloadManager';
import { getVideoRequestHeaders, isWeChatChannelsPlatform, isWeChatChannelsUrl } from '../transfer/linkedVideos';
import { preparePreviewVideoSource } from '../transfer/preparePreviewVideoSource';
import { allowUpload } from '../transfer/uploadAllowlist';
import { extractVideoApi, type VideoExtractResult } from './extractVideoApi';
import type { PackagingVideoInfo } from './packaging/packagingVideo';

async function getPlayableUri({ video_link = '', source_url, ...featureData }: VideoExtractResult) {
  if (!isWebUrl(video_link)) throw new Error('提取结果没有可用的视频链接');
  if (!isWeChatChannelsPlatform(featureData.platform) && !isWeChatChannelsUrl(video_link)) return video_link;
  if (!featureData.decode_key) throw new Error('视频号提取结果缺少解密信息');
  const file = await preparePreviewVideoSource({
    videoUrl: video_link,
    featureData,
    headers: getVideoRequestHeaders(featureData, video_link),
    cacheKeySource: source_url,
    downloadFile: DownloadManager.downloadFile,
  });
  allowUpload(file);
  return file;
}

/** A video that was imported from a link or the album. */
export type PackagingVideoImportResult = PackagingVideoInfo & { duration: string; durationSeconds: number };

/** Imports the video of a share link. `shareText` can contain more than the link. */
export async function importLinkedVideo(shareText: string, signal: AbortSignal): Promise<PackagingVideoImportResult> {
  const extracted = await extractVideoApi({ share_url: shareText });
  const videoUrl = await getPlayableUri(extracted);
  const headers = getVideoRequestHeaders(undefined, videoUrl);
  const durationSeconds = await videoDuration.read(videoUrl, { headers, signal });
  return {
    videoUrl,
    source: 'link',
    duration: formatTime(durationSeconds),
    durationSeconds,
    faceImg: extracted.cover_image,
  };
}
