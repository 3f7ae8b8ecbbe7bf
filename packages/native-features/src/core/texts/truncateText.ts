import { showToast } from '../toast';

/** Matches single visible characters. Flags and other emojis consist of several code points. */
const CHARACTERS =
  /[\u{1F1E6}-\u{1F1FF}]{2}|[\s\S](?:[\u0300-\u036F\u20E3\uFE00-\uFE0F\u{1F3FB}-\u{1F3FF}\u{E0020}-\u{E007F}]|\u200D[\s\S])*/gu;

/** Shortens a text to `limit` UTF-16 units or less, without splitting a visible character. */
export function truncateText(text: string, limit: number) {
  if (text.length <= limit) return text;
  let end = 0;
  for (const [character] of text.matchAll(CHARACTERS)) {
    if (end + character.length > limit) break;
    end += character.length;
  }
  return text.slice(0, end);
}

/** Adds a pasted text at the end. If the result would be too long, truncates the pasted text and shows a toast. */
export function appendWithinLimit(
  text: string,
  pasted: string,
  limit: number,
  hint = `文字超出${limit}字限制，已自动截断`,
) {
  const remaining = Math.max(0, limit - text.length);
  if (pasted.length > remaining) showToast(hint);
  return text + truncateText(pasted, remaining);
}
