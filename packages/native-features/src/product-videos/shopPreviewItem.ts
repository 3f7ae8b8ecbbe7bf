import type { NumberOrText } from '../core/api/call';
import { parseRecord } from '../core/utils/records';
import { numberOrText, read } from '../core/utils/schema';

/** An example on its way to the tool that makes the same, as the route parameters `item` and `clipType` carry it. */
export type ShopPreviewItem = {
  video_url: string;
  cover_url: string;
  title: string;
  id: NumberOrText;
  prompt: string;
  product_image: string;
  reference_video: string;
  reference_video_cover: string;
  /** The tool that makes videos like this one; 0 when nobody has said. */
  effectiveClipType: number;
  /** The style it was made in. */
  icon_name: string;
};

/** Replicated videos tell the same under names of their own. */
export function parseShopPreviewItem(item?: string, clipType?: string): ShopPreviewItem {
  const example = parseRecord(item);
  const textOf = (name: string, otherName = name) => String(example[name] ?? example[otherName] ?? '');
  return {
    video_url: textOf('video_url', 'replicate_video_url'),
    cover_url: textOf('cover_url', 'replicate_video_cover_url'),
    title: textOf('title'),
    id: read(numberOrText, example.id) ?? '',
    prompt: textOf('prompt'),
    product_image: textOf('product_image'),
    reference_video: textOf('reference_video', 'original_video_url'),
    reference_video_cover: textOf('reference_video_cover', 'original_video_cover_url'),
    effectiveClipType: Number(clipType) || Number(example.clip_type ?? example.clipType) || 0,
    icon_name: textOf('icon_name'),
  };
}

/** The video that a replicated one was made after. Of some examples only the new one is known. */
export const getOriginal = (example: ShopPreviewItem) => ({
  videoUri: example.reference_video || example.video_url,
  coverUri: example.reference_video_cover || example.cover_url,
});

/** The next page gets the example as it came, with fields that this one did not read. */
export function buildShopPreviewItemParam(item: string | undefined, example: ShopPreviewItem) {
  const { effectiveClipType, icon_name, ...rest } = example;
  return item || JSON.stringify({ ...rest, clip_type: effectiveClipType, icon_name });
}
