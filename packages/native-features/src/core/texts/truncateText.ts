import { showToast } from '../toast';

/** A flag, or any other character with what joins or changes it: an emoji may be put together from many. */
const CHARACTERS =
  /[\u{1F1E6}-\u{1F1FF}]{2}|[\s\S](?:[\u0300-\u036F\u20E3\uFE00-\uFE0F\u{1F3FB}-\u{1F3FF}\u{E0020}-\u{E007F}]|\u200D[\s\S])*/gu;

/** At most so much of a text. Some characters take several places, and none is cut in half. */
export function truncateText(text: string, limit: number) {
  if (text.length <= limit) return text;
  let end = 0;
  for (const [character] of text.matchAll(CHARACTERS)) {
    if (end + character.length > limit) break;
    end += character.length;
  }
  return text.slice(0, end);
}

/** The text with what the user pasted behind it. Only that is cut, and they are told. */
export function appendWithinLimit(
  text: string,
  pasted: string,
  limit: number,
  hint = `文字超出${limit}字限制，已自动截断`,
) {
  const room = Math.max(0, limit - text.length);
  if (pasted.length > room) showToast(hint);
  return text + truncateText(pasted, room);
}
