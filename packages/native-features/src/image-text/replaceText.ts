/** Both take the text as it is typed: no character has a meaning of its own. */
export const countMatches = (text: string, wanted: string) => text.split(wanted).length - 1;
export const replaceMatches = (text: string, wanted: string, replacement: string) =>
  text.split(wanted).join(replacement);
