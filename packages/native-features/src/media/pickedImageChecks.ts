import { MEGABYTE } from '../core/storage/mediaLimits';
import { isWebUrl } from '../core/utils/urls';
import { getAssetLocalPathAndSize } from './assetFile';
import type { PickedImage } from './mediaKinds';

type SizeRule = {
  megabytes: number;
  tooLarge: string;
  /** Without it, one whose size nobody can tell is taken. */
  unreadable?: string;
};

const USUAL: SizeRule = { megabytes: 10, tooLarge: '图片大小不能超过10MB' };

/** Why the pictures can't be taken; undefined when they can. One that is on the web already may have any size. */
export async function findImageProblem(images: readonly PickedImage[], rule = USUAL) {
  for (const { id, uri, localUri, fileSize } of images) {
    if (isWebUrl(uri || localUri || '')) continue;
    const { size } = await getAssetLocalPathAndSize(id, localUri || uri, fileSize);
    if (size === undefined && rule.unreadable) return rule.unreadable;
    if (size !== undefined && size > rule.megabytes * MEGABYTE) return rule.tooLarge;
  }
  return undefined;
}
