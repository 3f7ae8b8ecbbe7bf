// Without regular expressions, as users also replace special characters.

export const countMatches = (text: string, searchText: string) => text.split(searchText).length - 1;
export const replaceMatches = (text: string, searchText: string, replacement: string) =>
  text.split(searchText).join(replacement);
