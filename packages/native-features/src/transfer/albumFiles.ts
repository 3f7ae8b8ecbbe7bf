import { files } from 'platform/src/files/files';
import { gallery } from 'platform/src/gallery/gallery';

/** Downloads a file that must hold something. */
export async function downloadFile(address: string, path: string, signal?: AbortSignal) {
  await files.download(address, path, { signal });
  const facts = await files.stat(path);
  if (!facts) throw new Error('文件下载失败：文件不存在');
  if (!facts.size) throw new Error('文件下载失败：文件大小为0');
}

let folderCount = 0;

/**
 * Puts a new file into the phone's album, which shows it under its name. Until then it lies in a folder of its own, as
 * others may have the same name, and the folder does not stay.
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
