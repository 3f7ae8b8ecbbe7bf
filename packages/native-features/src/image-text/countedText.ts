/** Line breaks do not count towards the limit, as 一键排版 adds two after each sentence. */
export const getCountedText = (text: string) => text.replaceAll('\n', '');

/** Returns the length of the part within the limit. Only the result counts line breaks. */
export function getMaxLength(text: string, limit: number) {
  let count = 0;
  for (let length = 0; length < text.length; length += 1) {
    if (text[length] !== '\n') count += 1;
    if (count > limit) return length;
  }
  return text.length;
}
