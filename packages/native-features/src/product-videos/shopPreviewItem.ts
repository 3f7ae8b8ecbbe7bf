import type { NumberOrText } from '../core/api/call';
import { parseRecord } from '../core/utils/records';
import { numberOrText, read } from '../core/utils/schema';

/**
 * An example from the feeds. The route parameters `item` and `clipType` pass it to the tool that creates a similar video.
 */
export type ShopPreviewItem = {
  video_url: string;
  cover_url: string;
  title: string;
  id: NumberOrText;
  prompt: string;
  product_image: string;
  reference_video: string;
  reference_video_cover: string;
  /** The task type of the tool that creates similar videos. 0 if unknown. */
  effectiveClipType: number;
  /** The name of its style. */
  icon_name: string;
};

/** Replicated videos have other field names. */
export function parseShopPreviewItem(item?: string, clipType?: string): ShopPreviewItem {
  const example = parseRecord(item);
  const getText = (name: string, otherName = name) => String(example[name] ?? example[otherName] ?? '');
  return {
    video_url: getText('video_url', 'replicate_video_url'),
    cover_url: getText('cover_url', 'replicate_video_cover_url'),
    title: getText('title'),
    id: read(numberOrText, example.id) ?? '',
    prompt: getText('prompt'),
    product_image: getText('product_image'),
    reference_video: getText('reference_video', 'original_video_url'),
    reference_video_cover: getText('reference_video_cover', 'original_video_cover_url'),
    effectiveClipType: Number(clipType) || Number(example.clip_type ?? example.clipType) || 0,
    icon_name: getText('icon_name'),
  };
}

/** Returns the original of a replicated video. Some examples have only the replica. */
export const getOriginalVideo = (example: ShopPreviewItem) => ({
  videoUri: example.reference_video || example.video_url,
  coverUri: example.reference_video_cover || example.cover_url,
});

/** Prefers the original JSON text `item`, as the next page may read further fields. */
export function buildShopPreviewItemParam(item: string | undefined, example: ShopPreviewItem) {
  const { effectiveClipType, icon_name, ...rest } = example;
  return item || JSON.stringify({ ...rest, clip_type: effectiveClipType, icon_name });
}
