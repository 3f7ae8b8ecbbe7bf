/*
 * Checks that web URLs pass through unchanged, that local files are swapped for what the upload
 * returns, and that one bad image rejects the whole call.
 */
import { UploadError } from '../transfer/uploadError';
import { uploadImages } from './uploadImages';

const { signal } = new AbortController();
const upload = async (uri: string) => {
  if (uri.includes('broken')) throw new Error('断线');
  if (uri.includes('deleted')) throw new UploadError('第2张图片已失效', 'LOST');
  return uri.replace('file://', 'https://cdn/');
};

it('uploads only local images, in their order', async () => {
  const urls = await uploadImages(['file://a.jpg', 'HTTPS://host/b.jpg', 'file://c.jpg'], upload, signal);
  expect(urls).toEqual(['https://cdn/a.jpg', 'HTTPS://host/b.jpg', 'https://cdn/c.jpg']);
});

it.each([
  ['has no URI', '', '图片上传失败，请重新选择图片'],
  ['was deleted from the phone', 'file://deleted.jpg', '第2张图片已失效'],
  ['can’t be uploaded', 'file://broken.jpg', '图片上传失败，请重试'],
  ['gets no public URL', '/own/c.jpg', '图片上传失败，请重试'],
])('rejects with the reason when an image %s', async (_case, uri, reason) => {
  await expect(uploadImages(['file://a.jpg', uri], upload, signal)).rejects.toThrow(reason);
});
