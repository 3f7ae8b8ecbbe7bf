import type { PickedImage } from '../../media/mediaKinds';
import { findImageProblem } from '../../media/pickedImageChecks';

export const toMegabytes = (bytes: number) => bytes / 1024 / 1024;

/** Why the pictures can't be taken; undefined when they can, as always where the service sets no limit. */
export async function findPictureProblem(images: readonly PickedImage[], maxBytes: number) {
  if (!maxBytes) return undefined;
  const megabytes = toMegabytes(maxBytes);
  const tooLarge = `单张图片不能超过${megabytes}MB`;
  return findImageProblem(images, { megabytes, tooLarge, unreadable: '无法读取图片大小，请重新选择' });
}
