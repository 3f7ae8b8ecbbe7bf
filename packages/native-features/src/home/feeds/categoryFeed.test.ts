import type { CategoryFeedItem } from '../../core/api/feedApi';
import { chooseSubTab, NEW_FEED, readComicFeed, readShopFeed, receivePage } from './categoryFeed';

const example = (id: number): CategoryFeedItem => ({ id, cover_url: '', title: `例子${id}` });
const examples = (...ids: number[]) => ids.map(example);
const idsOf = ({ items }: { items: CategoryFeedItem[] }) => items.map(({ id }) => id);

it.each([
  ['the first of three pages', { list: examples(1), pagination: { page: '1', total_pages: '3' } }, true],
  ['the last page', { list: examples(1), pagination: { page: '3', total_pages: '3' } }, false],
  ['an answer without paging', { list: examples(1) }, false],
  ['sub-tabs', { list: [{ tab_name: '美妆', list: examples(1) }], pagination: { page: 1, total_pages: 3 } }, false],
])('after %s, more: %s', (_case, answer, hasMore) => {
  expect(readShopFeed(answer)).toMatchObject({ items: examples(1), hasMore });
});

it('shows the cards above the comics only when all three have a picture', () => {
  const [big_item_image, small_rt_item_image] = [{ image: 'a.png' }, { image: 'b.png' }];
  expect(readComicFeed({ big_item_image, small_rt_item_image, small_rb_item_image: {} }).features).toEqual([]);
  expect(
    readComicFeed({ big_item_image, small_rt_item_image, small_rb_item_image: { image: 'c' } }).features,
  ).toHaveLength(3);
});

it('keeps the list that has not changed, and goes back to the first page of a longer one', () => {
  const page = { ...readComicFeed({ list: examples(1, 2) }), hasMore: true };
  const first = receivePage(NEW_FEED, 1, page);
  expect(receivePage(first, 1, { ...page, items: examples(1, 2) }).items).toBe(first.items);

  const longer = receivePage(first, 2, { ...page, items: examples(2, 3) });
  expect(idsOf(longer)).toEqual([1, 2, 3]);
  expect(receivePage(longer, 1, page)).toMatchObject({ page: 1, items: examples(1, 2) });
});

it('shows what a sub-tab holds', () => {
  const subTabs = [
    { tab_name: '美妆', list: examples(1) },
    { tab_name: '美食', list: examples(2) },
  ];
  const feed = chooseSubTab(receivePage(NEW_FEED, 1, readShopFeed({ list: subTabs })), 1);
  expect(idsOf(feed)).toEqual([2]);
  expect(idsOf(receivePage(feed, 1, readShopFeed({ list: subTabs })))).toEqual([1]);
});
