import { countMatches, replaceMatches } from './replaceText';

it.each([
  ['a.b axb', 'a.b', '$&', 1, '$& axb'],
  ['aaa', 'aa', 'b', 1, 'ba'],
  ['ab Ab AB', 'Ab', '', 1, 'ab  AB'],
  ['我的书的', '的', '', 2, '我书'],
  ['青梧', '映', '帧', 0, '青梧'],
])('in "%s" replaces "%s" with "%s"', (text, searchText, replacement, count, expected) => {
  expect(countMatches(text, searchText)).toBe(count);
  expect(replaceMatches(text, searchText, replacement)).toBe(expected);
});
