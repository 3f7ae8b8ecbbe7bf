import { files } from 'platform/src/files/files';
import { gallery } from 'platform/src/gallery/gallery';
import { getMaxVideoBytes, MEGABYTE } from '../core/storage/mediaLimits';

const isSize = (size: number | undefined): size is number => Number.isFinite(size) && Number(size) >= 0;
const isFile = (address: string | undefined) => address?.startsWith('file://') || address?.startsWith('/');

/** Where a picked asset lies and how large it is, as far as that can be found out. */
export async function getAssetLocalPathAndSize(
  assetId: string,
  localUri?: string,
  size?: number,
): Promise<{ localUri?: string; size?: number }> {
  if (isSize(size)) return { localUri, size };
  const albumFile = await gallery.localUri(assetId).catch(() => undefined);
  const file = [albumFile, localUri].find(isFile);
  const facts = file ? await files.stat(file).catch(() => undefined) : undefined;
  return { localUri: albumFile || localUri, size: facts?.size };
}

type SizeCheck = { sizeBytes?: number; limitBytes?: number } & (
  | { ok: true }
  /** The limit in whole megabytes. */
  | { ok: false; limitMBText: string }
);

/** Whether a picked file may be as large as it is. One of unknown size may. */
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
