import { MEGABYTE } from '../../core/storage/mediaLimits';
import { isWebUrl } from '../../core/utils/urls';
import { checkAssetSizeAndGetLimitMBText } from '../../media/assetFile';
import type { PickedMediaAsset } from '../../media/mediaKinds';

/** Selected from the album, or a URL. */
type ReferenceFile = Pick<PickedMediaAsset, 'uri'> & Partial<PickedMediaAsset>;

/** The video to replicate. */
export type ReferenceVideo =
  | { kind: 'file'; video?: ReferenceFile; coverUrl: string }
  /** The pasted text. Platforms add words around the link. */
  | { kind: 'link'; link: string };

export const NO_REFERENCE: ReferenceVideo = { kind: 'file', coverUrl: '' };

/** The URL can come from a deep link, which must not refer to files of the phone. */
export const toReferenceVideo = (uri: string, coverUrl: string): ReferenceVideo =>
  isWebUrl(uri) ? { kind: 'file', video: { uri }, coverUrl } : NO_REFERENCE;

/** Returns the URI or the pasted text. Empty if there is none. */
export const getReferenceSource = (reference: ReferenceVideo) =>
  reference.kind === 'link' ? reference.link.trim() : (reference.video?.uri ?? '');

const MAX_MEGABYTES = 100;

/** Returns why a video can't be used. Only its size matters, as the service converts and shortens it. */
export async function findReferenceProblem({ id, uri, fileSize }: PickedMediaAsset) {
  const check = await checkAssetSizeAndGetLimitMBText(id, uri, fileSize);
  if (!check.ok) return `视频大小超过 ${check.limitMBText}MB，请重新选择`;
  if ((check.sizeBytes ?? 0) > MAX_MEGABYTES * MEGABYTE) return `视频大小不能超过${MAX_MEGABYTES}MB`;
  return undefined;
}
