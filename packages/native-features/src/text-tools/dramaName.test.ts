import { cleanName, PLAIN_QUOTES, TYPESET_QUOTES } from './dramaName';

it.each([
  ['a face', '重生😀', '重生'],
  ['a keycap, but not the digit after it', '#\uFE0F\u20E31', '1'],
  ['a heart, but not the mark after it', '\u2764\uFE0F', '\uFE0F'],
  ['arrows and stars', '← 归来 ★⭐', ' 归来 '],
  ['typeset quotes', "“归来”'", "归来'"],
  ['a second line', '归来\n', '归来'],
])('a drama name loses %s', (_case, typed, expected) => {
  expect(cleanName(typed, TYPESET_QUOTES)).toBe(expected);
});

it('keeps typeset quotes where only plain ones are refused', () => {
  expect(cleanName('“归来”"\'', PLAIN_QUOTES)).toBe('“归来”');
});
