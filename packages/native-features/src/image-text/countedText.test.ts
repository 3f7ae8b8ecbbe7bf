import { getMaxLength } from './countedText';

it.each([
  ['雨\n停\n了', 3, '雨\n停\n了'],
  ['雨\n停\n了', 2, '雨\n停\n'],
  ['\n\n雨停了', 2, '\n\n雨停'],
])('cuts %j to %i characters, not counting line breaks', (text, limit, expected) => {
  expect(text.slice(0, getMaxLength(text, limit))).toBe(expected);
});
