import { isSignedOut } from '../core/requests/errors';
import { isWebUrl } from '../core/utils/urls';
import { isFileMissing } from '../transfer/uploadError';

/** Returns the URLs of the images in their order. Uploads only local files. */
export async function uploadImages(
  uris: readonly string[],
  upload: (uri: string) => Promise<string>,
  signal: AbortSignal,
) {
  const urls: string[] = [];
  for (const uri of uris) {
    if (signal.aborted) break;
    if (!uri) throw new Error('图片上传失败，请重新选择图片');
    const url = isWebUrl(uri)
      ? uri
      : await upload(uri).catch((error: unknown) => {
          // The caller opens the login page, or shows which file is missing.
          if (isSignedOut(error) || isFileMissing(error)) throw error;
          return '';
        });
    if (!isWebUrl(url)) throw new Error('图片上传失败，请重试');
    urls.push(url);
  }
  return urls;
}
