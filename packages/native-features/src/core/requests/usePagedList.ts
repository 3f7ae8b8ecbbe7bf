import { hashKey, type InfiniteData, type QueryKey, useInfiniteQuery, useQuery } from '@tanstack/react-query';
import { useCallback, useMemo, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { addPage, findNextPage, getItems, type ListPage, type ListRules, mergeFinished, shouldPoll } from './pagedList';
import { queryClient } from './queryClient';

type LongListOptions<Item, Rest> = ListRules<Item> & {
  /** Names the list. Lists that change together begin alike. */
  queryKey: QueryKey;
  /** What the items have to pass. The former ones stay until those of another filter are there. */
  filter?: string | number;
  /** Pages count from 1. They may bring more than items. */
  loadPage: (page: number) => Promise<ListPage<Item> & Rest>;
  /** Lists out of sight don't load. */
  isActive?: boolean;
  /** For so long a list that comes back into sight does not load anew. */
  staleTime?: number;
};

const KEEP_UP_MS = 5000;
/** After a failure scrolling asks again, but not with every frame. */
const PAUSE_MS = 1000;
/** So many screens before the end, more items load. */
const END_THRESHOLD = 0.5;
// Loading anew asks for the first page alone, however many were there.
const FROM_START = { pages: 1 };

const isNearEnd = ({ contentOffset, contentSize, layoutMeasurement }: NativeScrollEvent) =>
  contentSize.height - contentOffset.y < (1 + END_THRESHOLD) * layoutMeasurement.height;

/**
 * A list that loads page by page. What is there stays when a page or a reload fails. `ListFooter` and `ReloadFailed`
 * say so; a tap on them asks again, and so does the next scroll.
 */
export function usePagedList<Item, Rest>(options: LongListOptions<Item, Rest>) {
  const { queryKey, filter, loadPage, isActive = true, staleTime, getId, isGone, isChanging } = options;
  const rules = { getId, isGone, isChanging };
  const key = [...queryKey, filter ?? null];

  const query = useInfiniteQuery({
    ...FROM_START,
    queryKey: key,
    async queryFn({ pageParam }) {
      const former = (pageParam > 1 && queryClient.getQueryData<InfiniteData<ListPage<Item>>>(key)?.pages) || [];
      const missed: Item[] = [];
      for (let page = findNextPage(former, rules); page < pageParam; page += 1)
        missed.push(...(await loadPage(page)).items);
      return addPage(former, missed, await loadPage(pageParam), rules);
    },
    initialPageParam: 1,
    getNextPageParam: ({ hasMore }, _pages, page) => (hasMore ? page + 1 : undefined),
    placeholderData: (former, query) =>
      query && hashKey(query.queryKey.slice(0, -1)) === hashKey(queryKey) ? former : undefined,
    enabled: isActive,
    staleTime: ({ state: { data } }) => (shouldPoll(data?.pages, rules) ? 0 : (staleTime ?? 0)),
    refetchInterval: ({ state: { data, status } }) =>
      status === 'success' && shouldPoll(data?.pages, rules) ? KEEP_UP_MS : false,
  });
  const { data, isError, errorUpdatedAt, isFetching, hasNextPage, fetchNextPage, refetch } = query;

  // By hand: what is used on both sides of another hook, the compiler works out with each render.
  const items = useMemo(() => getItems(data?.pages, isGone), [data, isGone]);

  /** For whoever has scrolled on: what is being made is among the newest. */
  async function keepUp() {
    const { items: newest } = await loadPage(1);
    const take = (known: readonly Item[]) => mergeFinished(known, newest, rules);
    // Only then: a change stops the page that is on its way.
    if (take(items).some((item, place) => item !== items[place])) updateItems(key, take);
    return null;
  }
  useQuery({
    queryKey: ['keepUp', ...key],
    queryFn: keepUp,
    enabled: isActive && (data?.pages.length ?? 0) > 1 && isChanging !== undefined && items.some(isChanging),
    refetchInterval: KEEP_UP_MS,
    gcTime: 0,
  });

  // Whoever shows the end of the list asks each time that this changes.
  const loadMore = useCallback(() => {
    if (!isActive || !hasNextPage || isFetching || (isError && Date.now() - errorUpdatedAt < PAUSE_MS)) return;
    void fetchNextPage({ cancelRefetch: false });
  }, [isActive, hasNextPage, isFetching, isError, errorUpdatedAt, fetchNextPage]);
  const [isPulled, setPulled] = useState(false);

  /** All that was loaded went, and more follows. */
  const isEmptied = items.length === 0 && hasNextPage;
  const hasMoreFailed = query.isFetchNextPageError && !isFetching;
  return {
    status: data && !isEmptied ? 'ready' : isError ? 'failed' : 'loading',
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
export function updateItems<Item>(queryKey: QueryKey, change: (items: readonly Item[]) => readonly Item[]) {
  // What is on its way was written before the change. A first load goes on: nobody would ask for it again.
  void queryClient.cancelQueries({ queryKey, predicate: ({ state }) => state.data !== undefined });
  const outdated = queryClient.getQueryCache().findAll({ queryKey, predicate: ({ state }) => state.isInvalidated });
  queryClient.setQueriesData<InfiniteData<ListPage<Item>>>(
    { queryKey },
    (data) => data && { ...data, pages: data.pages.map((page) => ({ ...page, items: change(page.items) })) },
  );
  // The change tells nothing else that is new.
  for (const query of outdated) query.invalidate();
}
