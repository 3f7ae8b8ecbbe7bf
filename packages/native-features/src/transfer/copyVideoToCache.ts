import { files } from 'platform/src/files/files';
import { toFileUri, toPath } from 'platform/src/files/localPath';
import { getFileName } from './objectKey';

let lastTimestamp = 0;

/** Like `Date.now()`, but never returns the same value twice. */
function createUniqueTimestamp() {
  lastTimestamp = Math.max(Date.now(), lastTimestamp + 1);
  return lastTimestamp;
}

/** Returns the URI of the copy. */
export async function copyVideoToCache(uri: string) {
  if (!(await files.stat(uri))) throw new Error(`输入文件不存在: ${uri}`);
  const name = getFileName(toPath(uri));
  if (!name) throw new Error('无法获取文件名');
  const [extension = '.mp4'] = /\.[a-z0-9]+$/i.exec(name) ?? [];
  const copy = `${files.cacheDirectory}/ffmpeg/video/video_${createUniqueTimestamp()}${extension}`;
  await files.copy(uri, copy);
  return toFileUri(copy);
}
