import { files } from 'platform/src/files/files';
import { toFileUri, toPath } from 'platform/src/files/localPath';
import { fileNameOf } from './objectKey';

let lastNumber = 0;

/** The time in ms, and never the same one twice. */
function nextNumber() {
  lastNumber = Math.max(Date.now(), lastNumber + 1);
  return lastNumber;
}

/** Copies a picked video to a place where it stays while the user works with it. */
export async function copyVideoToCache(address: string) {
  if (!(await files.stat(address))) throw new Error(`输入文件不存在: ${address}`);
  const name = fileNameOf(toPath(address));
  if (!name) throw new Error('无法获取文件名');
  const [extension = '.mp4'] = /\.[a-z0-9]+$/i.exec(name) ?? [];
  const copy = `${files.cacheDirectory}/ffmpeg/video/video_${nextNumber()}${extension}`;
  await files.copy(address, copy);
  return toFileUri(copy);
}
