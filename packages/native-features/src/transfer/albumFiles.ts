import { files } from 'platform/src/files/files';
import { gallery } from 'platform/src/gallery/gallery';

/** Rejects if the downloaded file is empty. */
export async function downloadFile(url: string, path: string, signal?: AbortSignal) {
  await files.download(url, path, { signal });
  const file = await files.stat(path);
  if (!file) throw new Error('文件下载失败：文件不存在');
  if (!file.size) throw new Error('文件下载失败：文件大小为0');
}

let folderCount = 0;

/**
 * Saves a file to the phone's album, which shows the file's name. `write` creates the file in a temporary folder of its
 * own, as other files may have the same name.
 */
export async function saveToAlbum(name: string, write: (path: string) => void | Promise<void>, albumTitle?: string) {
  folderCount += 1;
  const folder = `${files.cacheDirectory}/ffmpeg/album_${Date.now()}_${folderCount}`;
  const path = `${folder}/${name}`;
  try {
    await write(path);
    await gallery.save(path, albumTitle);
  } finally {
    await files.remove(folder).catch(() => {});
  }
}
