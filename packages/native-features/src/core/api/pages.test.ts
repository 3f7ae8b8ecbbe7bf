import { readPagination } from './pages';

it.each([
  [
    { page: '1', total_pages: '10' },
    { page: 1, hasMore: true },
  ],
  [
    { page: 2, total_pages: 2 },
    { page: 2, hasMore: false },
  ],
  [undefined, { page: 1, hasMore: false }],
])('pagination %j', (pagination, expected) => {
  expect(readPagination({ pagination })).toEqual(expected);
});
