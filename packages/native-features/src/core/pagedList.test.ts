import { canLoadMore, failPage, isFirstLoad, NEW_LIST, type PagedList, type PageLoad, receivePage } from './pagedList';

type List = PagedList<number, string>;

const first: PageLoad<string> = { page: 1, query: '猫' };
const second: PageLoad<string> = { page: 2, query: '猫' };
const loaded: List = { outcome: 'loaded', items: [1, 2], query: '猫', page: 1, hasMore: true, load: null };

it.each<[string, List, PageLoad<string>, number[], boolean, number[], boolean]>([
  ['a first page', { ...NEW_LIST, load: first }, first, [1], true, [1], true],
  ['the last page', { ...loaded, load: second }, second, [3], false, [1, 2, 3], false],
  ['an item that moved on', { ...loaded, load: second }, second, [2, 3], true, [1, 2, 3], true],
  ['a page without anything new', { ...loaded, load: second }, second, [2], true, [1, 2], false],
  ['the answer to an older search', { ...loaded, load: first }, { ...first }, [9], false, [1, 2], false],
])('%s', (_case, list, load, items, hasMore, expected, canGoOn) => {
  const next = receivePage(list, load, { items, hasMore }, (item) => item);
  expect(next.items).toEqual(expected);
  expect(canLoadMore(next)).toBe(canGoOn);
});

it('has nothing after a failed start, and keeps its items after a failed next page', () => {
  expect(failPage({ ...loaded, load: first }, first)).toEqual({ ...NEW_LIST, outcome: 'failed' });
  expect(failPage({ ...loaded, load: second }, second)).toEqual({ ...loaded, hasMore: false });
});

it.each<[boolean, string, List]>([
  [true, 'before its first load', NEW_LIST],
  [true, 'during it', { ...NEW_LIST, load: first }],
  [false, 'after it failed', { ...NEW_LIST, outcome: 'failed' }],
  [false, 'while it starts anew', { ...loaded, load: first }],
])('there is nothing to look at yet: %s, %s', (expected, _case, list) => {
  expect(isFirstLoad(list)).toBe(expected);
});
