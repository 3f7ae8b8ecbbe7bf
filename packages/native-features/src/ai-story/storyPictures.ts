import type { MentionableFile } from '../creative-description/attachments';
import { updateMentions } from '../creative-description/mentions';
import type { PickedImage } from '../media/mediaKinds';
import type { StoryDraft } from './storyDraft';

/** Pictures are called by their place. */
export const namePictures = (images: readonly PickedImage[]): MentionableFile[] =>
  images.map((image, place) => ({ ...image, file_type: 'image', displayName: `图片${place + 1}` }));

/** The draft with other pictures, which its texts name by their new places. */
export function replaceStoryImages(
  { images: former, text, creativeContext }: Pick<StoryDraft, 'images' | 'text' | 'creativeContext'>,
  images: readonly PickedImage[],
) {
  const follow = (told: string) => updateMentions(told, namePictures(former), namePictures(images));
  return { images, text: follow(text), creativeContext: follow(creativeContext) };
}
