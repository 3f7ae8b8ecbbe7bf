import { useUserStore } from '../../account/userStore';
import { storage } from '../../core/storage/keyValueStores';
import { appendWatermarkHistory, getWatermarkHistory } from './watermarkHistory';

const store = (texts: unknown) => storage('watermark_history').set('watermark_history_list', JSON.stringify(texts));

it.each([
  ['the first', [], 'a', ['a']],
  ['one with blanks around it', ['a'], ' b ', ['b', 'a']],
  ['one that was used before', ['a', 'b', 'c'], 'c ', ['c', 'a', 'b']],
  ['a fourth', ['a', 'b', 'c'], 'd', ['d', 'a', 'b']],
  ['a blank one', ['a'], '  ', ['a']],
  ['one after damage', [7, ' ', 'a', null], 'b', ['b', 'a']],
  ['one after worse damage', { a: 1 }, 'b', ['b']],
])('remembers %s', (_text, before, used, after) => {
  store(before);
  expect(appendWatermarkHistory(used)).toEqual(after);
  expect(getWatermarkHistory()).toEqual(after);
});

it('shows nobody what somebody else has written', () => {
  const signIn = (passid: number) => useUserStore.setState(({ userInfo }) => ({ userInfo: { ...userInfo, passid } }));
  signIn(1);
  appendWatermarkHistory('a');
  signIn(2);
  expect(getWatermarkHistory()).toEqual([]);
  signIn(1);
  expect(getWatermarkHistory()).toContain('a');
});
