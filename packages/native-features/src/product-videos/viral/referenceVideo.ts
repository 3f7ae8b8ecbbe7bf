import { MEGABYTE } from '../../core/storage/mediaLimits';
import { isWebUrl } from '../../core/utils/urls';
import { checkAssetSizeAndGetLimitMBText } from '../../media/assetFile';
import type { PickedMediaAsset } from '../../media/mediaKinds';

/** Picked from the album, or known by its web address. */
type ReferenceFile = Pick<PickedMediaAsset, 'uri'> & Partial<PickedMediaAsset>;

/** The video that a new one shall be like. */
export type ReferenceVideo =
  | { kind: 'file'; video?: ReferenceFile; coverUrl: string }
  /** What the user pasted, with the words that a platform puts around its link. */
  | { kind: 'link'; link: string };

export const NO_REFERENCE: ReferenceVideo = { kind: 'file', coverUrl: '' };

/** A link may have written the address: it names no file of the phone. */
export const toReferenceVideo = (uri: string, coverUrl: string): ReferenceVideo =>
  isWebUrl(uri) ? { kind: 'file', video: { uri }, coverUrl } : NO_REFERENCE;

/** Empty as long as there is none. */
export const getReferenceAddress = (reference: ReferenceVideo) =>
  reference.kind === 'link' ? reference.link.trim() : (reference.video?.uri ?? '');

const MAX_MEGABYTES = 100;

/** Why a picked video can't be used. Its format and length don't matter: the service shortens and converts it. */
export async function findReferenceProblem({ id, uri, fileSize }: PickedMediaAsset) {
  const check = await checkAssetSizeAndGetLimitMBText(id, uri, fileSize);
  if (!check.ok) return `视频大小超过 ${check.limitMBText}MB，请重新选择`;
  if ((check.sizeBytes ?? 0) > MAX_MEGABYTES * MEGABYTE) return `视频大小不能超过${MAX_MEGABYTES}MB`;
  return undefined;
}
