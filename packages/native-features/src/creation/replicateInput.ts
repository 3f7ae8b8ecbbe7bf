import { isRecord } from '../core/values/records';
import { safeParseTaskExtra } from './taskExtra';

/** How the service tells a reference video that was uploaded from one behind a link. */
export const UPLOADED = 1;
export const LINKED = 2;

const toText = (value: unknown) => (typeof value === 'string' ? value : '');

/** What a replicated video was made of, by its task's `extra`. */
export function readReplicateInput(extra?: string) {
  const known = safeParseTaskExtra(extra);
  const { ai_shop_hot_video_replicate_options: given } = known;
  const options = isRecord(given) ? given : {};
  return {
    reference_video: toText(options.reference_video) || toText(known.reference_video),
    reference_video_cover: toText(known.reference_video_cover),
    reference_video_type: String(
      Number(options.reference_video_type) || Number(known.reference_video_type) || UPLOADED,
    ),
    product_image: toText(options.product_image) || toText(known.product_image),
  };
}

export type ReplicateParams = Partial<Record<keyof ReturnType<typeof readReplicateInput> | 'extra', string>>;

/** Lists leave out what the task's `extra` tells. */
export function readReplicateParams({ extra, ...given }: ReplicateParams) {
  const known = readReplicateInput(extra);
  const type = Number(given.reference_video_type) || Number(known.reference_video_type);
  return {
    isLink: type === LINKED,
    reference: given.reference_video || known.reference_video,
    referenceCover: given.reference_video_cover || known.reference_video_cover,
    productImage: given.product_image || known.product_image,
  };
}
