import type { PlainRecord } from '../core/utils/records';

const isFilledText = (value: unknown): value is string => typeof value === 'string' && value !== '';

/** Puts uploaded photos in the place of those on the phone. The first one is the product's main image. */
export function remapShopReferenceImageOptions(
  options: PlainRecord,
  mainImageField: string,
  mapAddress: (address: string) => string,
): PlainRecord {
  const given = Array.isArray(options.reference_image) ? options.reference_image : [];
  const images = given.filter(isFilledText).map((address) => mapAddress(address));
  return { ...options, reference_image: images, [mainImageField]: images[0] ?? (options[mainImageField] || '') };
}
