import { read, record, text } from '../utils/schema';
import { pageOf, readPagination } from './pagination';

const page = record(pageOf(text, { page: 1 }));

it.each([
  [{ page: '1', total_pages: '10' }, 1, true],
  [{ page: 2, total_pages: 2 }, 2, false],
  [{ page: 3, total_pages: null }, 3, false],
  [null, 1, false],
])('pagination %j: page %i, more: %s', (pagination, expected, hasMore) => {
  const answer = read(page, { list: ['a', null], pagination });
  expect(answer?.list).toEqual(['a']);
  expect(answer && readPagination(answer)).toEqual({ page: expected, hasMore });
});
