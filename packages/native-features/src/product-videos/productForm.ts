import { isWebUrl } from '../core/utils/urls';
import type { TaskSummary } from '../creation/submittedForms';
import type { PickedImage } from '../media/mediaKinds';
import type { ProductCase } from './productExamples';
import { parseShopPreviewItem } from './shopPreviewItem';
import { type ReferenceVideo, toReferenceVideo } from './viral/referenceVideo';

export type ProductForm = {
  images: PickedImage[];
  description: string;
  /** Undefined until a style is selected. Empty if the user has deselected it. */
  styleName?: string;
  reference: ReferenceVideo;
};

/** The URL can come from a deep link, which must not refer to files of the phone. */
const toImages = (url: string): PickedImage[] => (isWebUrl(url) ? [{ id: url, uri: url }] : []);

/** Restores the form from the summary of a retried task. */
function readTaskForm({ texts, files }: TaskSummary): ProductForm {
  const { 创意描述: description = '', 链接: link } = texts;
  const video = files.find(({ file_type }) => file_type === 'video');
  return {
    images: files.filter(({ file_type }) => file_type === 'image').flatMap(({ uri }) => toImages(uri)),
    description,
    // No style: the summary does not contain it, and the default one may not fit the description.
    styleName: '',
    reference: link ? { kind: 'link', link } : toReferenceVideo(video?.uri ?? '', video?.cover_uri ?? ''),
  };
}

export type ProductParams = Partial<
  Record<'item' | 'product_image' | 'reference_video' | 'reference_video_cover', string>
>;

/** Returns the initial form: empty, from a retried task, or from the example that opened the page. */
export function createProductForm({ item, ...params }: ProductParams, summary?: TaskSummary): ProductForm {
  if (summary) return readTaskForm(summary);
  const { prompt, product_image, icon_name } = parseShopPreviewItem(item);
  return {
    images: toImages(params.product_image || product_image),
    description: prompt,
    styleName: icon_name || undefined,
    reference: toReferenceVideo(params.reference_video ?? '', params.reference_video_cover ?? ''),
  };
}

/** Fills in the inputs of an example. Without an image, a style or a video, it leaves those of the user. */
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

/** Stores the URL of an uploaded photo, so that it is not uploaded again. The user may have removed the photo. */
export const setUploadedUrl = (form: ProductForm, uri: string, url: string): ProductForm => ({
  ...form,
  images: form.images.map((image) => (image.uri === uri && isWebUrl(url) ? { ...image, uri: url } : image)),
});
