import { files } from 'platform/src/files/files';
import { isStorageFull } from 'platform/src/files/isStorageFull';
import { decodeUri, toPath } from 'platform/src/files/localPath';
import { createPercentReporter } from 'platform/src/fileTransfer/percentReporter';
import { withRetries } from 'platform/src/fileTransfer/withRetries';
import { isWebUrl } from '../core/utils/urls';
import { describeFailure } from './uploadError';

export class DownloadError extends Error {
  constructor(
    readonly code: number,
    message: string,
    cause?: unknown,
  ) {
    super(message, { cause });
    this.name = 'DownloadError';
  }
}

const RETRY_DELAYS_MS = [1000, 2000];
const ATTEMPTS = RETRY_DELAYS_MS.length + 1;
const MAX_NAME_LENGTH = 15;

const FOLDER_BY_EXTENSION: Record<string, string> = {
  mp4: 'video',
  mov: 'video',
  avi: 'video',
  mp3: 'audio',
  wav: 'audio',
  aac: 'audio',
  srt: 'subtitles',
  vtt: 'subtitles',
  ass: 'subtitles',
};

const VIDEO_MIME_TYPE = /^video_(.*)$/;
const VALID_EXTENSION = /^[a-z0-9]+$/i;

/** Replaces special characters of the URL, so that the path can't leave its folder. */
export function getDownloadPath(url: URL, now: number) {
  const fileName = url.pathname.split('/').at(-1) ?? '';
  const [, baseName, fileExtension] = /^(.*)\.([^.]*)$/.exec(fileName) ?? [];
  const [, mimeExtension] = VIDEO_MIME_TYPE.exec(url.searchParams.get('mime_type') ?? '') ?? [];
  const urlExtension = mimeExtension ?? fileExtension ?? '';
  const extension = VALID_EXTENSION.test(urlExtension) ? urlExtension : 'mp4';
  const name = (baseName ?? String(now)).replace(/[^\w-]/g, '_').slice(-MAX_NAME_LENGTH);
  const day = new Date(now).toISOString().slice(0, 10).replaceAll('-', '');
  const folder = FOLDER_BY_EXTENSION[extension.toLowerCase()] ?? 'others';
  const timeSuffix = String(now).slice(-6);
  return `${files.cacheDirectory}/ffmpeg/${day}/${folder}/${name}_${timeSuffix}.${extension}`;
}

const reservedPaths = new Set<string>();

function reservePath(url: URL) {
  let now = Date.now();
  while (reservedPaths.has(getDownloadPath(url, now))) now += 1;
  const path = getDownloadPath(url, now);
  reservedPaths.add(path);
  return path;
}

type Progress = (percent: number) => void;
type Headers = Record<string, string>;

async function downloadFromWeb(url: string, onProgress?: Progress, headers?: Headers) {
  if (!URL.canParse(url)) throw new DownloadError(400, `URL格式无效: ${url}`);
  const path = reservePath(new URL(url));
  const options = { headers, onProgress: onProgress && createPercentReporter(onProgress) };

  async function attempt() {
    await files.remove(path);
    await files.download(url, path, options);
    const file = await files.stat(path);
    if (!file?.size) throw new Error('文件验证失败');
  }
  try {
    await withRetries(attempt, { pausesMs: RETRY_DELAYS_MS, isTransient: (error) => !isStorageFull(error) });
    return path;
  } catch (error) {
    await files.remove(path);
    if (isStorageFull(error)) throw new Error('No space left on device', { cause: error });
    throw new DownloadError(500, `下载失败 (已重试${ATTEMPTS}次): ${describeFailure(error).message}`, error);
  } finally {
    reservedPaths.delete(path);
  }
}

async function findLocalFile(source: string) {
  const path = toPath(source);
  for (const candidate of [decodeUri(path), path]) if (await files.stat(candidate)) return candidate;
  throw new DownloadError(404, `本地文件不存在: ${source}`);
}

export const DownloadManager = {
  /** Returns the path of a local file. Downloads a file on the web to the cache first. */
  async downloadFile(source: string, onProgress?: Progress, headers?: Headers) {
    if (!source) throw new DownloadError(400, '文件路径或URL不能为空');
    return isWebUrl(source) ? downloadFromWeb(source, onProgress, headers) : findLocalFile(source);
  },
};
