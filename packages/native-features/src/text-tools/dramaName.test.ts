import { CURLY_QUOTES, cleanName, STRAIGHT_QUOTES } from './dramaName';

it.each([
  ['an emoji', '重生😀', '重生'],
  ['a keycap, but not the digit after it', '#\uFE0F\u20E31', '1'],
  ['a heart, but not the variation selector after it', '\u2764\uFE0F', '\uFE0F'],
  ['arrows and stars', '← 归来 ★⭐', ' 归来 '],
  ['curly quotes', "“归来”'", "归来'"],
  ['line breaks', '归来\n', '归来'],
])('removes %s from a drama name', (_case, typed, expected) => {
  expect(cleanName(typed, CURLY_QUOTES)).toBe(expected);
});

it('keeps curly quotes when it removes straight ones', () => {
  expect(cleanName('“归来”"\'', STRAIGHT_QUOTES)).toBe('“归来”');
});
