import { extraWithoutSubmissionId, readSubmissionId, withSubmissionId } from './submissionId';

it.each([
  ['the fields of a page', '{"duration":"00:12"}'],
  ['an empty text', ''],
])('adds an id to %s and removes it again', (_case, original) => {
  const extra = withSubmissionId(original, 'a');
  expect(readSubmissionId(extra)).toBe('a');
  expect(extraWithoutSubmissionId(extra)).toBe(original);
});

it.each(['', 'no JSON', '{"a":1}', undefined])('finds no id in %j', (extra) => {
  expect(readSubmissionId(extra)).toBeUndefined();
});
