import { isWebAddress } from '../core/addresses';
import { showToast } from '../core/toast';
import { getAssetLocalPathAndSize } from './assetFile';
import type { PickedImage } from './mediaKinds';

const MEGABYTE = 1024 * 1024;
const MAX_MEGABYTES = 10;

/** One that is on the web already may have any size, and so may one whose size nobody can tell. */
async function isTooLarge({ id, uri, localUri, fileSize }: PickedImage) {
  const address = uri || localUri || '';
  if (isWebAddress(address)) return false;
  const { size = 0 } = await getAssetLocalPathAndSize(id, address, fileSize);
  return size > MAX_MEGABYTES * MEGABYTE;
}

/** Whether a tool takes these pictures. The user is told why not, unless they have left by then. */
export async function checkPickedImages(images: readonly PickedImage[], visit: AbortSignal) {
  for (const image of images) {
    if (!(await isTooLarge(image))) continue;
    if (!visit.aborted) showToast(`图片大小不能超过${MAX_MEGABYTES}MB`);
    return false;
  }
  return !visit.aborted;
}
