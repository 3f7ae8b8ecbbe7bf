import { readMark, unmarkedExtra, withMark } from './orderMark';

it.each([
  ['what the page has noted', '{"duration":"00:12"}'],
  ['nothing', ''],
])('a mark stands beside %s, and pages don’t see it', (_case, noted) => {
  const extra = withMark(noted, 'a');
  expect(readMark(extra)).toBe('a');
  expect(unmarkedExtra(extra)).toBe(noted);
});

it.each(['', 'no JSON', '{"a":1}', undefined])('%j has no mark', (extra) => {
  expect(readMark(extra)).toBeUndefined();
});
