import type { NumberOrText } from './call';

export type PageRequest = { page: NumberOrText; page_size: NumberOrText };

/** One page of a long list. */
export type Page<Item> = {
  list?: Item[];
  pagination?: { page?: NumberOrText; total_pages?: NumberOrText };
};

const toNumber = (value: NumberOrText | undefined) => Number.parseInt(String(value), 10) || 1;

/** Which page the service gave, and whether more follow. */
export function readPagination({ pagination }: Page<unknown>) {
  const page = toNumber(pagination?.page);
  return { page, hasMore: page < toNumber(pagination?.total_pages) };
}
