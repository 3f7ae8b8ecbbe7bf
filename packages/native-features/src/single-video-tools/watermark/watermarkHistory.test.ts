import { useUserStore } from '../../account/userStore';
import { storage } from '../../core/storage/keyValueStores';
import { appendWatermarkHistory, getWatermarkHistory } from './watermarkHistory';

const saveHistory = (texts: unknown) =>
  storage('watermark_history').set('watermark_history_list', JSON.stringify(texts));

it.each([
  ['the first text', [], 'a', ['a']],
  ['a trimmed text', ['a'], ' b ', ['b', 'a']],
  ['a repeated text only once', ['a', 'b', 'c'], 'c ', ['c', 'a', 'b']],
  ['at most three texts', ['a', 'b', 'c'], 'd', ['d', 'a', 'b']],
  ['no blank text', ['a'], '  ', ['a']],
  ['a text after invalid entries', [7, ' ', 'a', null], 'b', ['b', 'a']],
  ['a text after an invalid list', { a: 1 }, 'b', ['b']],
])('saves %s', (_case, before, newText, after) => {
  saveHistory(before);
  expect(appendWatermarkHistory(newText)).toEqual(after);
  expect(getWatermarkHistory()).toEqual(after);
});

it('does not return the texts of another user', () => {
  const signIn = (passid: number) => useUserStore.setState(({ userInfo }) => ({ userInfo: { ...userInfo, passid } }));
  signIn(1);
  appendWatermarkHistory('a');
  signIn(2);
  expect(getWatermarkHistory()).toEqual([]);
  signIn(1);
  expect(getWatermarkHistory()).toContain('a');
});
