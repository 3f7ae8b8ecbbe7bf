import { files } from 'platform/src/files/files';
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

const PAUSES_MS = [1000, 2000];
const ATTEMPTS = PAUSES_MS.length + 1;
const NAME_LENGTH = 15;
const NUMBERS = 1_000_000;

const FOLDERS: Record<string, string> = {
  ...{ mp4: 'video', mov: 'video', avi: 'video' },
  ...{ mp3: 'audio', wav: 'audio', aac: 'audio' },
  ...{ srt: 'subtitles', vtt: 'subtitles', ass: 'subtitles' },
};

const VIDEO_TYPE = /^video_(.*)$/;
const PLAIN_EXTENSION = /^[a-z0-9]+$/i;

/** Where the file of a web address goes. Nothing of the address can lead out of the folder. */
export function chooseTarget(address: URL, now: number) {
  const segment = address.pathname.split('/').at(-1) ?? '';
  const [, stem, ownExtension] = /^(.*)\.([^.]*)$/.exec(segment) ?? [];
  const [, typeExtension] = VIDEO_TYPE.exec(address.searchParams.get('mime_type') ?? '') ?? [];
  const given = typeExtension ?? ownExtension ?? '';
  const extension = PLAIN_EXTENSION.test(given) ? given : 'mp4';
  const name = (stem ?? String(now)).replace(/[^\w-]/g, '_').slice(-NAME_LENGTH);
  const day = new Date(now).toISOString().slice(0, 10).replaceAll('-', '');
  const folder = FOLDERS[extension.toLowerCase()] ?? 'others';
  const number = String(now % NUMBERS).padStart(6, '0');
  return `${files.cacheDirectory}/ffmpeg/${day}/${folder}/${name}_${number}.${extension}`;
}

const running = new Set<string>();

function takeTarget(address: URL) {
  let now = Date.now();
  while (running.has(chooseTarget(address, now))) now += 1;
  const target = chooseTarget(address, now);
  running.add(target);
  return target;
}

type Progress = (percent: number) => void;
type Headers = Record<string, string>;

async function downloadFromWeb(source: string, onProgress?: Progress, headers?: Headers) {
  if (!URL.canParse(source)) throw new DownloadError(400, `URL格式无效: ${source}`);
  const target = takeTarget(new URL(source));
  const options = { headers, onProgress: onProgress && createPercentReporter(onProgress) };

  async function attempt() {
    await files.remove(target);
    await files.download(source, target, options);
    const facts = await files.stat(target);
    if (!facts?.size) throw new Error('文件验证失败');
  }
  try {
    await withRetries(attempt, { pausesMs: PAUSES_MS });
    return target;
  } catch (error) {
    await files.remove(target);
    throw new DownloadError(500, `下载失败 (已重试${ATTEMPTS}次): ${describeFailure(error).message}`, error);
  } finally {
    running.delete(target);
  }
}

async function findLocalFile(source: string) {
  const path = toPath(source);
  for (const candidate of [decodeUri(path), path]) if (await files.stat(candidate)) return candidate;
  throw new DownloadError(404, `本地文件不存在: ${source}`);
}

export const DownloadManager = {
  /** The local path of a file: one from the web is fetched into the cache, one of the phone stays where it is. */
  async downloadFile(source: string, onProgress?: Progress, headers?: Headers) {
    if (!source) throw new DownloadError(400, '文件路径或URL不能为空');
    return isWebUrl(source) ? downloadFromWeb(source, onProgress, headers) : findLocalFile(source);
  },
};
