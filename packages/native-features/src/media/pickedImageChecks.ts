import { MEGABYTE } from '../core/storage/mediaLimits';
import { isWebUrl } from '../core/utils/urls';
import { getAssetLocalPathAndSize } from './assetFile';
import type { PickedImage } from './mediaKinds';

type SizeRule = {
  megabytes: number;
  /** Message for the user. */
  tooLarge: string;
  /** Message for images of unknown size. Without it they are accepted. */
  unreadable?: string;
};

const DEFAULT_RULE: SizeRule = { megabytes: 10, tooLarge: '图片大小不能超过10MB' };

/** Returns a message for the user, or undefined if all images are accepted. Images that are online can have any size. */
export async function findImageProblem(images: readonly PickedImage[], rule = DEFAULT_RULE) {
  for (const { id, uri, localUri, fileSize } of images) {
    if (isWebUrl(uri || localUri || '')) continue;
    const { size } = await getAssetLocalPathAndSize(id, localUri || uri, fileSize);
    if (size === undefined && rule.unreadable) return rule.unreadable;
    if (size !== undefined && size > rule.megabytes * MEGABYTE) return rule.tooLarge;
  }
  return undefined;
}
