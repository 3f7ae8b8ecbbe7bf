import type { MentionableFile } from '../creative-description/attachments';
import { updateMentions } from '../creative-description/mentions';
import type { PickedImage } from '../media/mediaKinds';
import type { StoryDraft } from './storyDraft';

export const nameImages = (images: readonly PickedImage[]): MentionableFile[] =>
  images.map((image, index) => ({ ...image, file_type: 'image', displayName: `图片${index + 1}` }));

/** Replaces the images, and updates their names in the texts. */
export function replaceStoryImages(
  { images: previousImages, text, creativeContext }: Pick<StoryDraft, 'images' | 'text' | 'creativeContext'>,
  images: readonly PickedImage[],
) {
  const updateNames = (value: string) => updateMentions(value, nameImages(previousImages), nameImages(images));
  return { images, text: updateNames(text), creativeContext: updateNames(creativeContext) };
}
