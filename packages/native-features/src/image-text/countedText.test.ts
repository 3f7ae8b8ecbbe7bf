import { getMaxLength } from './countedText';

it.each([
  ['雨\n停\n了', 3, '雨\n停\n了'],
  ['雨\n停\n了', 2, '雨\n停\n'],
  ['\n\n雨停了', 2, '\n\n雨停'],
])('%j is cut to %i characters and their line breaks', (text, limit, expected) => {
  expect(text.slice(0, getMaxLength(text, limit))).toBe(expected);
});
