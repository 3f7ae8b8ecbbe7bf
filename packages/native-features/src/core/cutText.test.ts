import { cutText } from './cutText';

it.each([
  ['月下有人', 4, '月下有人'],
  ['月下有人', 3, '月下有'],
  ['月下🌙', 4, '月下🌙'],
  ['月下🌙', 3, '月下'],
])('%s cut to %i', (text, limit, expected) => {
  expect(cutText(text, limit)).toBe(expected);
});
