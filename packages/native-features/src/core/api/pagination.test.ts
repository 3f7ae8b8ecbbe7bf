import { read, record, text } from '../utils/schema';
import { pageOf, pageWithoutTotal, readPagination } from './pagination';

const page = record(pageOf(text, { page: 1 }));

it.each([
  [{ page: '1', total_pages: '10' }, 1, true],
  [{ page: 2, total_pages: 2 }, 2, false],
  [{ page: 3, total_pages: null }, 3, false],
  [null, 1, false],
])('reads the pagination %j as page %i, and hasMore as %s', (pagination, expected, hasMore) => {
  const data = read(page, { list: ['a', null], pagination });
  expect(data?.list).toEqual(['a']);
  expect(data && readPagination(data)).toEqual({ page: expected, hasMore });
});

it.each([
  ['a full page with an invalid entry', ['a', null], true],
  ['a shorter page', ['a'], false],
])('without the number of pages, %s has a next page: %s', (_case, list, hasMore) => {
  const data = read(pageWithoutTotal(text, { page: 2, page_size: 2 }), { list });
  expect(data?.list).toEqual(['a']);
  expect(data && readPagination(data).hasMore).toBe(hasMore);
});
