import { files } from 'platform/src/files/files';
import { type GalleryAsset, gallery } from 'platform/src/gallery/gallery';
import { allowUpload } from '../transfer/uploadAllowlist';
import { measureDuration } from './album/pickAudioFile';
import type { PickedMediaAsset } from './mediaKinds';

const isFile = (uri: string) => uri.startsWith('file://');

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

/** Rejects if the file can't be read. */
export async function readPickedAsset(asset: GalleryAsset): Promise<PickedMediaAsset> {
  const localUri = isFile(asset.uri) ? asset.uri : await gallery.getLocalUri(asset.id);
  if (asset.mediaType !== 'audio') return toPickedAsset(asset, localUri);
  const file = await files.stat(localUri);
  // Before Android 10, the album knows no durations of audio files.
  const duration = asset.duration || (await measureDuration(localUri).catch(() => 0));
  return toPickedAsset({ ...asset, duration }, localUri, file?.size);
}

/** Accepts photos without a local file, as image views can open them in the album. */
export const readPickedImage = async (asset: GalleryAsset): Promise<PickedMediaAsset> =>
  toPickedAsset(asset, await gallery.getLocalUri(asset.id).catch(() => undefined));
