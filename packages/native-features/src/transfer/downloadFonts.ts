import { files } from 'platform/src/files/files';
import { decodeUri } from 'platform/src/files/localPath';
import { withRetries } from 'platform/src/fileTransfer/withRetries';
import { getUrlFileName } from '../core/utils/urls';
import { describeFailure } from './uploadError';

const PAUSES_MS = [1000, 1000];

/** Only a plain name: nothing in an address may lead out of the folder. */
function fontName(url: string) {
  const name = decodeUri(getUrlFileName(url)).split(/[/\\]/).at(-1) ?? '';
  if (['', '.', '..'].includes(name)) throw new Error('字体地址无效');
  return name;
}

const isThere = async (path: string) => Boolean((await files.stat(path))?.size);

async function downloadFont(url: string) {
  const path = `${files.cacheDirectory}/${fontName(url)}`;
  if (await isThere(path)) return path;
  const attempt = async () => {
    await files.download(url, path);
    if (!(await isThere(path))) throw new Error('字体文件为空');
  };
  await withRetries(attempt, { pausesMs: PAUSES_MS });
  return path;
}

/** Fetches fonts that are not in the cache yet, one after another. The answer stands in the order of the addresses. */
export async function downloadFonts(urls: readonly string[]) {
  const fonts = [];
  for (const url of urls) {
    fonts.push(
      await downloadFont(url).then(
        (path) => ({ url, path, success: true, error: undefined }),
        (error: unknown) => ({ url, path: '', success: false, error: describeFailure(error).message }),
      ),
    );
  }
  return fonts;
}
