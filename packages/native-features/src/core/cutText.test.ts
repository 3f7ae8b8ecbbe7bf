/*
 * Checks limits counted in UTF-16 units: 🌙 takes two, so a limit of 3 on 月下🌙 leaves 月下.
 */
import { cutText, keepWithin } from './cutText';

it.each([
  ['月下有人', 4, '月下有人'],
  ['月下有人', 3, '月下有'],
  ['月下🌙', 4, '月下🌙'],
  ['月下🌙', 3, '月下'],
])('%s cut to %i', (text, limit, expected) => {
  expect(cutText(text, limit)).toBe(expected);
});

it('a text that came longer loses nothing while it is corrected', () => {
  expect(keepWithin('月下有个人', 4, '月下有各人')).toBe('月下有个人');
});
