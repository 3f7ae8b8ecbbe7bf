import { showToast } from 'native-features/src/components/toast';
import { files } from 'platform/src/files/files';
import { gallery } from 'platform/src/gallery/gallery';
import { toWebAddress } from 'platform/src/webView/webAddress';
import { decodeAddress } from './pageAddresses';

export type BatchDownloadItem = { url: unknown; status: 'success' } | { url: unknown; status: 'failed'; error: string };

/** File systems take no more than 255 bytes, and a Chinese character has three. */
const MAX_NAME_LENGTH = 80;

/** The album shows the file under this name. Nothing in it can lead out of its folder. */
export function chooseFileName(address: string, now: number) {
  const name = decodeAddress(new URL(address).pathname.split('/').at(-1) ?? '')
    .replace(/[/\\\p{Cc}]/gu, '_')
    .slice(-MAX_NAME_LENGTH);
  return /^\.*$/.test(name) ? `download_${now}` : name;
}

let folderCount = 0;

/** Two files may have the same name, so each gets a folder of its own until it is in the album. */
async function keep(address: string) {
  folderCount += 1;
  const now = Date.now();
  const folder = `${files.cacheDirectory}/download_${now}_${folderCount}`;
  const path = `${folder}/${chooseFileName(address, now)}`;
  try {
    await files.download(address, path);
    await gallery.save(path);
  } finally {
    await files.remove(folder).catch(() => {});
  }
}

async function download(url: unknown): Promise<BatchDownloadItem> {
  try {
    const address = toWebAddress(url);
    if (!address) throw new Error();
    await keep(address);
    return { url, status: 'success' };
  } catch (error) {
    return { url, status: 'failed', error: (error instanceof Error && error.message) || '下载失败' };
  }
}

/** Fetches files into the album, all at once. One that fails stops no other. */
export async function batchDownloadFiles(urls: readonly unknown[], onProgress: (item: BatchDownloadItem) => void) {
  const items = await Promise.all(
    urls.map(async (url) => {
      const item = await download(url);
      onProgress(item);
      return item;
    }),
  );
  showToast(`下载完成 ${items.filter(({ status }) => status === 'success').length}/${items.length}`);
  return items;
}
