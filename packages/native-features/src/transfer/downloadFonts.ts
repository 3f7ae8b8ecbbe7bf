import { files } from 'platform/src/files/files';
import { decodeUri } from 'platform/src/files/localPath';
import { withRetries } from 'platform/src/fileTransfer/withRetries';
import { getUrlFileName } from '../core/utils/urls';
import { describeFailure } from './uploadError';

const RETRY_DELAYS_MS = [1000, 1000];

/** Returns a name without a path, so that no URL can make the app write outside the cache. */
function getFontFileName(url: string) {
  const name = decodeUri(getUrlFileName(url)).split(/[/\\]/).at(-1) ?? '';
  if (['', '.', '..'].includes(name)) throw new Error('字体地址无效');
  return name;
}

const hasContent = async (path: string) => Boolean((await files.stat(path))?.size);

async function downloadFont(url: string) {
  const path = `${files.cacheDirectory}/${getFontFileName(url)}`;
  if (await hasContent(path)) return path;
  const attempt = async () => {
    await files.download(url, path);
    if (!(await hasContent(path))) throw new Error('字体文件为空');
  };
  await withRetries(attempt, { pausesMs: RETRY_DELAYS_MS });
  return path;
}

/** Downloads the fonts that are not in the cache, one after another. Returns one result per URL, in the same order. */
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
