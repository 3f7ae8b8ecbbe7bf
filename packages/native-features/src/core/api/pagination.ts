import { checkedListOf, type Infer, listOf, number, optional, record, type Schema, withDefault } from '../utils/schema';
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

export function readPagination({ pagination }: { pagination?: Infer<typeof paginationSchema> }) {
  const { page, total_pages } = pagination ?? { page: 1, total_pages: 1 };
  return { page, hasMore: page < total_pages };
}
