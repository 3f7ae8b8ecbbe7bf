import { showToast } from 'native-features/src/core/toast';
import { getUrlFileName } from 'native-features/src/core/utils/urls';
import { downloadFile, saveToAlbum } from 'native-features/src/transfer/albumFiles';
import { decodeUri } from 'platform/src/files/localPath';
import { toWebAddress } from 'platform/src/webView/webAddress';

export type BatchDownloadItem = { url: unknown; status: 'success' } | { url: unknown; status: 'failed'; error: string };

/** File systems take no more than 255 bytes, and a Chinese character has three. */
const MAX_NAME_LENGTH = 80;

/** The album shows the file under this name. Nothing in it can lead out of its folder. */
export function chooseFileName(address: string, now: number) {
  const name = decodeUri(getUrlFileName(address))
    .replace(/[/\\\p{Cc}]/gu, '_')
    .slice(-MAX_NAME_LENGTH);
  return /^\.*$/.test(name) ? `download_${now}` : name;
}

async function download(url: unknown): Promise<BatchDownloadItem> {
  try {
    const address = toWebAddress(url);
    if (!address) throw new Error();
    await saveToAlbum(chooseFileName(address, Date.now()), (path) => downloadFile(address, path));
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
