import { extraWithoutSubmissionId, readSubmissionId, withSubmissionId } from './submissionId';

it.each([
  ['what the page has noted', '{"duration":"00:12"}'],
  ['nothing', ''],
])('a mark stands beside %s, and pages don’t see it', (_case, noted) => {
  const extra = withSubmissionId(noted, 'a');
  expect(readSubmissionId(extra)).toBe('a');
  expect(extraWithoutSubmissionId(extra)).toBe(noted);
});

it.each(['', 'no JSON', '{"a":1}', undefined])('%j has no mark', (extra) => {
  expect(readSubmissionId(extra)).toBeUndefined();
});
