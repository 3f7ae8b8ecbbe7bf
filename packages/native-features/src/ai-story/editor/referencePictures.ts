import { isWebAddress } from '../../core/addresses';
import type { MentionableFile } from '../../creative-description/attachments';
import { getAssetLocalPathAndSize } from '../../media/assetFile';
import type { PickedImage } from '../../media/mediaKinds';

/** Pictures are called by their place. */
export const namePictures = (images: readonly PickedImage[]): MentionableFile[] =>
  images.map((image, place) => ({ ...image, file_type: 'image', displayName: `图片${place + 1}` }));

export const toMegabytes = (bytes: number) => bytes / 1024 / 1024;

/** Why the pictures can't be taken; undefined when they can. Those on the web were taken before. */
export async function findPictureProblem(images: readonly PickedImage[], maxBytes: number) {
  for (const { id, uri, localUri = uri, fileSize } of images) {
    if (!maxBytes || isWebAddress(uri)) continue;
    const { size } = await getAssetLocalPathAndSize(id, localUri, fileSize);
    if (size === undefined) return '无法读取图片大小，请重新选择';
    if (size > maxBytes) return `单张图片不能超过${toMegabytes(maxBytes)}MB`;
  }
  return undefined;
}
