import { isRecord } from '../utils/records';
import {
  checkedListOf,
  INVALID,
  type Infer,
  listOf,
  number,
  optional,
  record,
  type Schema,
  withDefault,
} from '../utils/schema';
import type { NumberOrText } from './call';

export type PageRequest = { page: NumberOrText; page_size: NumberOrText };

const paginationSchema = record({ page: withDefault(number, 1), total_pages: withDefault(number, 1) });

/**
 * The fields of one page of a list. Invalid if all entries of the first page are invalid. Later pages only omit such
 * entries, as a retry would not help.
 */
export const pageOf = <Item>(item: Schema<Item>, { page }: Pick<PageRequest, 'page'>) => ({
  list: Number(page) > 1 ? listOf(item) : checkedListOf(item),
  pagination: optional(paginationSchema),
});

/**
 * For lists whose responses can lack the number of pages: assumes that another page follows each full one. A page can be
 * full although `list` is shorter, as `list` omits invalid entries.
 */
export function pageWithoutTotal<Item>(item: Schema<Item>, request: PageRequest) {
  const schema = record(pageOf(item, request));
  return (value: unknown): ReturnType<typeof schema> => {
    const data = schema(value);
    const isFull = isRecord(value) && Array.isArray(value.list) && value.list.length >= Number(request.page_size);
    if (data === INVALID || !isFull) return data;
    const page = Number(request.page);
    return { ...data, pagination: { page, total_pages: page + 1 } };
  };
}

export type Pagination = Infer<typeof paginationSchema>;

export function readPagination({ pagination }: { pagination?: Pagination }) {
  const { page, total_pages } = pagination ?? { page: 1, total_pages: 1 };
  return { page, hasMore: page < total_pages };
}
