/** A request for one page. A list follows only its latest one: whatever an older one brings is out of date. */
export type PageLoad<Query> = {
  page: number;
  /** The filter or search that the items have to pass. */
  query: Query;
  /** The user pulled the list down and sees that it loads. */
  isPulled?: boolean;
};

/** A long list, as far as it has been loaded. */
export type PagedList<Item, Query> = {
  /** How the latest load from the start ended. */
  outcome: 'none' | 'loaded' | 'failed';
  items: readonly Item[];
  /** The last page that arrived. 0: the list has to be loaded from its start before it counts again. */
  page: number;
  /** What the items were asked for by. */
  query?: Query;
  hasMore: boolean;
  load: PageLoad<Query> | null;
};

export const NEW_LIST: PagedList<never, never> = { outcome: 'none', items: [], page: 0, hasMore: false, load: null };

/** Neither is the list another one, nor is another one on its way. */
export const isUpToDate = <Query>({ page, query, load }: PagedList<unknown, Query>, wanted: Query) =>
  page > 0 && query === wanted && (!load || load.query === wanted);

export const isStarting = <Query>({ load }: PagedList<unknown, Query>, wanted: Query) =>
  load?.page === 1 && load.query === wanted;

/** There is nothing to look at yet. */
export const isFirstLoad = ({ items, load, outcome }: PagedList<unknown, unknown>) =>
  items.length === 0 && (load ? load.page === 1 : outcome === 'none');

export const canLoadMore = ({ load, page, hasMore }: PagedList<unknown, unknown>) => !load && page > 0 && hasMore;

/** Items move to a later page when new ones come before them, and then arrive a second time. */
export const withoutDoubles = <Item>(items: readonly Item[], getKey: (item: Item) => unknown) => [
  ...new Map(items.map((item) => [getKey(item), item])).values(),
];

type Answer<Item> = {
  items: readonly Item[];
  hasMore: boolean;
  /** As the service counts it. */
  page?: number;
};

export function receivePage<Item, Query>(
  list: PagedList<Item, Query>,
  load: PageLoad<Query>,
  { items: received, hasMore, page = load.page }: Answer<Item>,
  getKey: (item: Item) => unknown,
): PagedList<Item, Query> {
  if (list.load !== load) return list;
  const known = load.page > 1 ? list.items : [];
  const items = withoutDoubles([...known, ...received], getKey);
  return {
    outcome: 'loaded',
    items,
    page,
    query: load.query,
    // A page without anything new ends the list: going on could go on for ever.
    hasMore: hasMore && items.length > known.length,
    load: null,
  };
}

export function failPage<Item, Query>(list: PagedList<Item, Query>, load: PageLoad<Query>): PagedList<Item, Query> {
  if (list.load !== load) return list;
  return load.page > 1 ? { ...list, hasMore: false, load: null } : { ...NEW_LIST, outcome: 'failed' };
}

/** Later pages begin elsewhere now, so the list has to start anew. What is on its way may still hold the items. */
export function removeItems<Item, Query>(
  list: PagedList<Item, Query>,
  isRemoved: (item: Item) => boolean,
): PagedList<Item, Query> {
  const items = list.items.filter((item) => !isRemoved(item));
  return { ...list, items, page: 0, load: null, outcome: items.length > 0 ? list.outcome : 'none' };
}
