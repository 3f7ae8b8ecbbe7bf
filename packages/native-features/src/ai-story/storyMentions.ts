import type { Mention } from '../creative-description/editorCall';
import type { PickedImage } from '../media/mediaKinds';

type MentioningText = { text: string; mentions: readonly Mention[] };

/** How the text calls the picture at that place, counted from 0. */
export const getMentionLabel = (place: number) => `@图片${place + 1}`;

/** The text after an edit. What was typed into the name of a picture ends the mention: the name is plain text now. */
export function editStoryText({ text, mentions }: MentioningText, newText: string): MentioningText {
  let start = 0;
  while (start < Math.min(text.length, newText.length) && text[start] === newText[start]) start += 1;
  let [oldEnd, newEnd] = [text.length, newText.length];
  while (oldEnd > start && newEnd > start && text[oldEnd - 1] === newText[newEnd - 1]) {
    oldEnd -= 1;
    newEnd -= 1;
  }
  const shift = newEnd - oldEnd;
  return {
    text: newText,
    mentions: mentions.flatMap((mention) => {
      if (mention.end <= start) return [mention];
      return mention.start < oldEnd ? [] : [{ ...mention, start: mention.start + shift, end: mention.end + shift }];
    }),
  };
}

/** Names the pictures in the text after their new places. Those that are gone leave the text too. */
export function replaceStoryImages({ text, mentions }: MentioningText, images: readonly PickedImage[]) {
  let rebuilt = '';
  let copied = 0;
  const kept: Mention[] = [];
  for (const mention of mentions) {
    rebuilt += text.slice(copied, mention.start);
    copied = mention.end;
    const place = images.findIndex(({ id }) => id === mention.assetId);
    if (place < 0) continue;
    const start = rebuilt.length;
    rebuilt += getMentionLabel(place);
    kept.push({ ...mention, start, end: rebuilt.length });
  }
  return { images, text: rebuilt + text.slice(copied), mentions: kept };
}
