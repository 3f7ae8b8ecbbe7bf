import { addPage, findNextPage, type ListPage } from './pagedList';

const rules = { getId: (letter: string) => letter, isGone: (letter: string) => letter === '-' };
const add = (pages: ListPage<string>[], missed: string, text: string) =>
  addPage(pages, [...missed], { items: [...text], hasMore: true }, rules);

it.each([
  ['nothing went', 'abc', 'def', 3],
  ['one went', 'ac', 'def', 2],
  ['one is still there, but gone', 'a-c', 'def', 2],
  ['a whole page went', '', 'def', 2],
  ['more than a page went', '', 'ef', 1],
  ['all went', '', '', 1],
])('the next page where it is now: %s', (_case, first, second, expected) => {
  const pages = [add([], '', 'abc')];
  pages.push(add(pages, '', 'def'));
  const left = pages.map((page, place) => ({ ...page, items: [...([first, second][place] ?? '')] }));
  expect(findNextPage(left, rules)).toBe(expected);
});

it.each([
  ['what is new', '', 'cde', 'de', true],
  ['first what has moved up', 'bcd', 'efg', 'defg', true],
  ['nothing new, and ends the list', '', 'ab', '', false],
])('a page adds %s', (_case, missed, text, added, hasMore) => {
  const first = add([], '', 'abc');
  const count = 3 + added.length;
  expect(add([first], missed, text)).toEqual({ items: [...added], hasMore, count });
});
