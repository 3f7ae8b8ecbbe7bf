import type { PickedImage } from '../../media/mediaKinds';
import { findImageProblem } from '../../media/pickedImageChecks';

export const toMegabytes = (bytes: number) => bytes / 1024 / 1024;

/** Returns undefined if all images are small enough. A limit of 0 is no limit. */
export async function findSizeProblem(images: readonly PickedImage[], maxBytes: number) {
  if (!maxBytes) return undefined;
  const megabytes = toMegabytes(maxBytes);
  const tooLarge = `单张图片不能超过${megabytes}MB`;
  return findImageProblem(images, { megabytes, tooLarge, unreadable: '无法读取图片大小，请重新选择' });
}
