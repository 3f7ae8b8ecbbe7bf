/** What counts towards the limit. Line breaks do not: 一键排版 adds two after each sentence. */
export const getCountedText = (text: string) => text.replaceAll('\n', '');

/** The length at which a text reaches the limit, line breaks included. */
export function getMaxLength(text: string, limit: number) {
  let count = 0;
  for (let length = 0; length < text.length; length += 1) {
    if (text[length] !== '\n') count += 1;
    if (count > limit) return length;
  }
  return text.length;
}
