import { files } from 'platform/src/files/files';
import { toPath } from 'platform/src/files/localPath';
import { gallery } from 'platform/src/gallery/gallery';
import { getUrlFileName, isWebUrl } from '../../core/utils/urls';
import { downloadFile, saveToAlbum } from '../../transfer/albumFiles';
import { DownloadError, DownloadManager } from '../../transfer/DownloadManager';
import { normalizeMediaLibraryVideoPath } from '../../transfer/mp4File';
import { prepareWeChatChannelsFile } from '../../transfer/preparePreviewVideoSource';
import { isUploadAllowed } from '../../transfer/uploadAllowlist';
import type { TaskResult } from './taskResult';

const VALID_EXTENSION = /^[a-z0-9]+$/i;
const MAX_NAME_LENGTH = 80;

type SaveVideoOptions = {
  /** What the player plays: the URL of the result, or a file that was prepared from it. */
  playbackUri: string;
  onProgress: (percent: number) => void;
  saveToLibrary?: (path: string) => Promise<unknown>;
};

/** Saves a video to the phone's album. */
export async function saveVideo(
  { source, headers, needsPreparation, featureData }: TaskResult,
  { playbackUri, onProgress, saveToLibrary = gallery.save }: SaveVideoOptions,
) {
  // A deep link could contain the path of a private file, and other apps can read the album.
  if (!isWebUrl(source) && !isUploadAllowed(source))
    throw new DownloadError(400, `The user has not selected ${source}`);
  const isDownload = isWebUrl(playbackUri);
  const sourcePath = toPath(await DownloadManager.downloadFile(playbackUri, onProgress, headers));
  let path = sourcePath;
  try {
    if (needsPreparation && isDownload) {
      const targetPath = path.replace(/(\.[^./]*)?$/, '_playable.mp4');
      path = await prepareWeChatChannelsFile({ sourcePath: path, decodeKey: featureData.decode_key ?? '', targetPath });
    }
    path = await normalizeMediaLibraryVideoPath(path);
    await saveToLibrary(path);
  } finally {
    // The album has its own copy.
    if (isDownload) for (const file of new Set([sourcePath, path])) await files.remove(file).catch(() => {});
  }
}

/** Replaces special characters of the URL, so that the path can't leave its folder. */
export function getImageFileName(url: string, now: number) {
  const name = getUrlFileName(url) || `file_${now}`;
  const [, stem = name, urlExtension = ''] = /^(.+)\.([^.]*)$/.exec(name) ?? [];
  const extension = VALID_EXTENSION.test(urlExtension) ? urlExtension : 'jpg';
  return `${stem.replace(/[^\w-]/g, '_').slice(-MAX_NAME_LENGTH)}_${now}.${extension}`;
}

/** Saves an image to the phone's album. */
export async function saveImage(url: string) {
  if (!isWebUrl(url)) throw new Error('无效的URL格式');
  await saveToAlbum(getImageFileName(url, Date.now()), (path) => downloadFile(url, path));
}
