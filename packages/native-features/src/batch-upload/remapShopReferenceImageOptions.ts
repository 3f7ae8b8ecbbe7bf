import type { PlainRecord } from '../core/utils/records';

const isFilledText = (value: unknown): value is string => typeof value === 'string' && value !== '';

/** Replaces the URIs of local photos by their URLs. The first photo becomes the main image. */
export function remapShopReferenceImageOptions(
  options: PlainRecord,
  mainImageField: string,
  mapUri: (uri: string) => string,
): PlainRecord {
  const uris = Array.isArray(options.reference_image) ? options.reference_image : [];
  const images = uris.filter(isFilledText).map((uri) => mapUri(uri));
  return { ...options, reference_image: images, [mainImageField]: images[0] ?? (options[mainImageField] || '') };
}
