import { isWebUrl } from '../core/utils/urls';
import type { TaskSummary } from '../creation/submittedForms';
import type { PickedImage } from '../media/mediaKinds';
import type { ProductCase } from './productExamples';
import { parseShopPreviewItem } from './shopPreviewItem';
import { type ReferenceVideo, toReferenceVideo } from './viral/referenceVideo';

export type ProductForm = {
  images: PickedImage[];
  description: string;
  /** Undefined until one is chosen; empty when the user wants none. */
  styleName?: string;
  reference: ReferenceVideo;
};

/** A link may have written the address: it names no file of the phone. */
const toImages = (address: string): PickedImage[] => (isWebUrl(address) ? [{ id: address, uri: address }] : []);

/** What the service tells of a former task's form. */
function readTaskForm({ texts, files }: TaskSummary): ProductForm {
  const { 创意描述: description = '', 链接: link } = texts;
  const film = files.find(({ file_type }) => file_type === 'video');
  return {
    images: files.filter(({ file_type }) => file_type === 'image').flatMap(({ uri }) => toImages(uri)),
    description,
    // The service does not tell it. Another one would not fit the text.
    styleName: '',
    reference: link ? { kind: 'link', link } : toReferenceVideo(film?.uri ?? '', film?.cover_uri ?? ''),
  };
}

export type ProductParams = Partial<
  Record<'item' | 'product_image' | 'reference_video' | 'reference_video_cover', string>
>;

/** What the page starts with: nothing, a former task, or the example that the user came from. */
export function startProductForm({ item, ...params }: ProductParams, told?: TaskSummary): ProductForm {
  if (told) return readTaskForm(told);
  const { prompt, product_image, icon_name } = parseShopPreviewItem(item);
  return {
    images: toImages(params.product_image || product_image),
    description: prompt,
    styleName: icon_name || undefined,
    reference: toReferenceVideo(params.reference_video ?? '', params.reference_video_cover ?? ''),
  };
}

/** Takes over what an example was made of, as far as it tells. */
export function applyExample(form: ProductForm, example: ProductCase): ProductForm {
  const { product_image, original_video_url, original_video_cover_url, cover_url } = example;
  return {
    images: product_image ? toImages(product_image) : form.images,
    description: example.prompt,
    styleName: example.styleName ?? form.styleName,
    reference: original_video_url
      ? toReferenceVideo(original_video_url, original_video_cover_url || cover_url)
      : form.reference,
  };
}

/** The photo need not be uploaded again. It may have been removed meanwhile. */
export const setUploadedUrl = (form: ProductForm, uri: string, url: string): ProductForm => ({
  ...form,
  images: form.images.map((image) => (image.uri === uri && isWebUrl(url) ? { ...image, uri: url } : image)),
});
