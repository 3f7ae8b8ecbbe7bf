import { checkedListOf, type Infer, listOf, number, optional, record, type Schema, withDefault } from '../utils/schema';
import type { NumberOrText } from './call';

export type PageRequest = { page: NumberOrText; page_size: NumberOrText };

const place = record({ page: withDefault(number, 1), total_pages: withDefault(number, 1) });

/**
 * The fields of one page of a long list. The load fails if no entry of the first page is usable. Later pages leave such
 * entries out: no retry would get the user past them.
 */
export const pageOf = <Item>(item: Schema<Item>, { page }: Pick<PageRequest, 'page'>) => ({
  list: Number(page) > 1 ? listOf(item) : checkedListOf(item),
  pagination: optional(place),
});

/** Which page the service gave, and whether more follow. */
export function readPagination({ pagination }: { pagination?: Infer<typeof place> }) {
  const { page, total_pages } = pagination ?? { page: 1, total_pages: 1 };
  return { page, hasMore: page < total_pages };
}
