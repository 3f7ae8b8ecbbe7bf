export const DRAMA_NAME_LIMIT = 30;

/** Each tool removes only one kind of quotes. */
export const STRAIGHT_QUOTES = /['"]/g;
export const CURLY_QUOTES = /[‘’“”]/g;

/** Emoji, arrows and other symbols. Keycap emoji are matched with their digit. */
const SYMBOLS = new RegExp(
  [
    '[\\u0023-\\u0039]\\uFE0F?\\u20E3',
    '[\\u{10000}-\\u{10FFFF}\\u2190-\\u21FF\\u2600-\\u27BF\\u00A9\\u00AE\\u203C\\u2049\\u2122\\u2139\\u231A\\u231B]',
    '[\\u2328\\u23CF\\u23E9-\\u23F3\\u23F8-\\u23FA\\u24C2\\u25AA\\u25AB\\u25B6\\u25C0\\u25FB-\\u25FE\\u2934\\u2935]',
    '[\\u2B05-\\u2B07\\u2B1B\\u2B1C\\u2B50\\u2B55\\u3030\\u303D\\u3297\\u3299]',
  ].join('|'),
  'gu',
);

export const cleanName = (name: string, quotes: RegExp) =>
  name
    .replace(quotes, '')
    .replace(SYMBOLS, '')
    .replace(/[\r\n]/g, '');
