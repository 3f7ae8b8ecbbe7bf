import { useToastStore } from '../toast';
import { appendWithinLimit, truncateText } from './truncateText';

it.each([
  ['月下有人', 4, '月下有人'],
  ['月下有人', 3, '月下有'],
  ['月下🌙', 4, '月下🌙'],
  ['月下🌙', 3, '月下'],
  ['月👨‍👩‍👧', 8, '月'],
  ['月👍🏽', 3, '月'],
  ['🇨🇳🇨🇳', 6, '🇨🇳'],
  ['月\n❤️', 3, '月\n'],
])('truncates %s to %i units', (text, limit, expected) => {
  expect(truncateText(text, limit)).toBe(expected);
});

it.each([
  ['a whole text that fits', '月下', '有人', '月下有人', undefined],
  ['a part of a text that is too long', '月下有', '人🌙', '月下有人', '文字超出4字限制，已自动截断'],
  ['nothing when the limit is already exceeded', '月下有个人', '来', '月下有个人', '文字超出4字限制，已自动截断'],
])('appends %s', (_case, text, pasted, expected, toast) => {
  useToastStore.setState({ toast: null });
  expect(appendWithinLimit(text, pasted, 4)).toBe(expected);
  expect(useToastStore.getState().toast?.text).toBe(toast);
});
