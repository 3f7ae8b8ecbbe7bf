import { files } from 'platform/src/files/files';
import { gallery } from 'platform/src/gallery/gallery';
import { getMaxVideoBytes, MEGABYTE } from '../core/storage/mediaLimits';

const isSize = (size: number | undefined): size is number => Number.isFinite(size) && Number(size) >= 0;
const isFile = (uri: string | undefined) => uri?.startsWith('file://') || uri?.startsWith('/');

/** Fields that can't be determined are undefined. Does not access the album if the size is known. */
export async function getAssetLocalPathAndSize(
  assetId: string,
  localUri?: string,
  size?: number,
): Promise<{ localUri?: string; size?: number }> {
  if (isSize(size)) return { localUri, size };
  const albumUri = await gallery.getLocalUri(assetId).catch(() => undefined);
  const uri = [albumUri, localUri].find(isFile);
  const file = uri ? await files.stat(uri).catch(() => undefined) : undefined;
  return { localUri: albumUri || localUri, size: file?.size };
}

type SizeCheck = { sizeBytes?: number; limitBytes?: number } & (
  | { ok: true }
  /** `limitMBText`: rounded up to whole megabytes. */
  | { ok: false; limitMBText: string }
);

/** Accepts files of unknown size. */
export async function checkAssetSizeAndGetLimitMBText(
  assetId: string,
  uri?: string,
  fileSize?: number,
): Promise<SizeCheck> {
  const { size: sizeBytes } = await getAssetLocalPathAndSize(assetId, uri, fileSize);
  const limitBytes = getMaxVideoBytes();
  if (!limitBytes || !sizeBytes || sizeBytes <= limitBytes) return { ok: true, sizeBytes, limitBytes };
  return { ok: false, limitMBText: String(Math.ceil(limitBytes / MEGABYTE)), sizeBytes, limitBytes };
}
