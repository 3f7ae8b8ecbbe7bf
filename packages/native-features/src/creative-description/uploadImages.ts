import { isSignedOut } from '../core/requests/errors';
import { isWebUrl } from '../core/utils/urls';
import { isFileMissing } from '../transfer/uploadError';

/** The addresses under which the service can see the pictures, in their order. */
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
          // The upload goes on after the next login, and no other try brings back a file that has gone.
          if (isSignedOut(error) || isFileMissing(error)) throw error;
          return '';
        });
    if (!isWebUrl(url)) throw new Error('图片上传失败，请重试');
    urls.push(url);
  }
  return urls;
}
