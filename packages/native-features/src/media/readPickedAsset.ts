import { files } from 'platform/src/files/files';
import { type GalleryAsset, gallery } from 'platform/src/gallery/gallery';
import { allowUpload } from '../transfer/uploadAllowlist';
import type { PickedMediaAsset } from './mediaKinds';

const isFile = (address: string) => address.startsWith('file://');

function toPickedAsset(asset: GalleryAsset, localUri: string | undefined, size = 0): PickedMediaAsset {
  const uri = localUri ?? asset.uri;
  allowUpload(uri);
  return {
    ...asset,
    uri,
    localUri,
    originUri: asset.uri.startsWith('ph://') ? asset.uri : '',
    size,
    file_type: asset.mediaType,
  };
}

/** What pages get of an asset. Rejects when its file can't be read. */
export async function readPickedAsset(asset: GalleryAsset): Promise<PickedMediaAsset> {
  const localUri = isFile(asset.uri) ? asset.uri : await gallery.localUri(asset.id);
  const facts = asset.mediaType === 'audio' ? await files.stat(localUri) : undefined;
  return toPickedAsset(asset, localUri, facts?.size);
}

/** The same for photos, which image views also open from the album when there is no file. */
export const readPickedImage = async (asset: GalleryAsset): Promise<PickedMediaAsset> =>
  toPickedAsset(asset, await gallery.localUri(asset.id).catch(() => undefined));
