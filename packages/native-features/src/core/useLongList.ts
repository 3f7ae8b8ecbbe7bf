import { hashKey, type InfiniteData, type QueryKey, useInfiniteQuery } from '@tanstack/react-query';
import { useCallback, useMemo, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { queries } from './queries';

/** One page, as far as all lists need it. */
export type ListPage<Item> = { items: readonly Item[]; hasMore: boolean };

type LongListOptions<Item, Rest> = {
  /** Names the list. Lists that change together begin alike. */
  queryKey: QueryKey;
  /** What the items have to pass. The former ones stay until those of another filter are there. */
  filter?: string | number;
  /** Pages count from 1. They may bring more than items. */
  loadPage: (page: number) => Promise<ListPage<Item> & Rest>;
  getId: (item: Item) => unknown;
  /** Lists out of sight don't load. */
  isActive?: boolean;
  /** For so long a list that comes back into sight does not load anew. */
  staleTime?: number;
  /** The service is still at work on it: the list then keeps up by itself. */
  isChanging?: (item: Item) => boolean;
};

const KEEP_UP_MS = 5000;
/** After a failure scrolling asks again, but not with every frame. */
const PAUSE_MS = 1000;
/** So many screens before the end, more items load. */
const END_THRESHOLD = 0.5;
// Loading anew asks for the first page alone, however many were there.
const FROM_START = { pages: 1 };

/** Items move to a later page when new ones come before them, and then arrive a second time. */
export const withoutDoubles = <Item>(items: readonly Item[], getId: (item: Item) => unknown) => [
  ...new Map(items.map((item) => [getId(item), item])).values(),
];

const getItems = <Item>(data: InfiniteData<ListPage<Item>> | undefined) =>
  data?.pages.flatMap(({ items }) => items) ?? [];

const isNearEnd = ({ contentOffset, contentSize, layoutMeasurement }: NativeScrollEvent) =>
  contentSize.height - contentOffset.y < (1 + END_THRESHOLD) * layoutMeasurement.height;

/**
 * A list that loads page by page. What is there stays when a page or a reload fails. `ListFooter` and `ReloadFailed`
 * say so; a tap on them asks again, and so does the next scroll.
 */
export function useLongList<Item, Rest>(options: LongListOptions<Item, Rest>) {
  const { queryKey, filter, loadPage, getId, isActive = true, staleTime, isChanging } = options;
  const key = [...queryKey, filter ?? null];

  const query = useInfiniteQuery({
    ...FROM_START,
    queryKey: key,
    async queryFn({ pageParam }) {
      const page = await loadPage(pageParam);
      const known = pageParam > 1 ? getItems(queries.getQueryData<InfiniteData<ListPage<Item>>>(key)) : [];
      const items = withoutDoubles([...known, ...page.items], getId).slice(known.length);
      // A page without anything new ends the list: going on could go on for ever.
      return { ...page, items, hasMore: page.hasMore && items.length > 0 };
    },
    initialPageParam: 1,
    getNextPageParam: ({ hasMore }, _pages, page) => (hasMore ? page + 1 : undefined),
    placeholderData: (former, query) =>
      query && hashKey(query.queryKey.slice(0, -1)) === hashKey(queryKey) ? former : undefined,
    enabled: isActive,
    staleTime,
    refetchInterval: ({ state: { data, status } }) =>
      // Whoever has scrolled on would be thrown back to the start.
      isChanging && status === 'success' && data?.pages.length === 1 && getItems(data).some(isChanging)
        ? KEEP_UP_MS
        : false,
  });
  const { data, isError, errorUpdatedAt, isFetching, hasNextPage, fetchNextPage, refetch } = query;

  const items = useMemo(() => getItems(data), [data]);
  const loadMore = useCallback(() => {
    if (!isActive || !hasNextPage || isFetching || (isError && Date.now() - errorUpdatedAt < PAUSE_MS)) return;
    void fetchNextPage({ cancelRefetch: false });
  }, [isActive, hasNextPage, isFetching, isError, errorUpdatedAt, fetchNextPage]);
  const [isPulled, setPulled] = useState(false);

  const hasMoreFailed = query.isFetchNextPageError && !isFetching;
  return {
    status: data ? 'ready' : isError ? 'failed' : 'loading',
    /** Why it has failed, for `LoadFailed`. */
    error: query.error,
    items,
    firstPage: data?.pages[0],
    /** The items are those of the former filter. */
    isOutdated: query.isPlaceholderData,
    hasMore: hasNextPage,
    isLoadingMore: query.isFetchingNextPage,
    hasMoreFailed,
    /** What is there may be out of date. */
    hasReloadFailed: query.isRefetchError && !isFetching,
    reload: refetch,
    /** Asks once more for what failed. */
    retry: () => void (hasMoreFailed ? fetchNextPage() : refetch()),
    /** For `PullToRefresh`. */
    pull: {
      refreshing: isPulled,
      onRefresh() {
        setPulled(true);
        void refetch().then(() => setPulled(false));
      },
    },
    /** For the list itself, which tells only once that its end is near. */
    loadMore,
    followScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      if (isNearEnd(nativeEvent)) loadMore();
    },
  } as const;
}

/** Changes the items of all lists whose key begins like this at once, before the service has them so. */
export function changeItems<Item>(queryKey: QueryKey, change: (items: readonly Item[]) => readonly Item[]) {
  // What is on its way was written before the change. A first load goes on: nobody would ask for it again.
  void queries.cancelQueries({ queryKey, predicate: ({ state }) => state.data !== undefined });
  queries.setQueriesData<InfiniteData<ListPage<Item>>>(
    { queryKey },
    (data) => data && { ...data, pages: data.pages.map((page) => ({ ...page, items: change(page.items) })) },
  );
}
