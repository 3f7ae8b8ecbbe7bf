import { useCallback, useEffect, useRef, useState } from 'react';
import { type CategoryFeed, chooseSubTab, getFeedPage, NEW_FEED, receivePage } from './categoryFeed';

/** So long a failed load rests, however much the user scrolls. */
const PAUSE_MS = 1000;

/** The examples of a tab. Whenever the user comes to it, it starts anew under what is shown. */
export function useCategoryFeed(tabId: number, isActive: boolean) {
  const [feed, setFeed] = useState<CategoryFeed>(NEW_FEED);
  const [isAnswered, setAnswered] = useState(false);
  const [isLoadingMore, setLoadingMore] = useState(false);
  const isLoading = useRef(false);
  const failedAt = useRef(0);

  const loadPage = useCallback(
    async (page: number) => {
      if (isLoading.current) return;
      isLoading.current = true;
      setLoadingMore(page > 1);
      try {
        const answer = await getFeedPage(tabId, page);
        setFeed((shown) => receivePage(shown, page, answer));
        failedAt.current = 0;
      } catch {
        // The user has been told by the request, and keeps what is shown.
        failedAt.current = Date.now();
      } finally {
        isLoading.current = false;
        setLoadingMore(false);
        setAnswered(true);
      }
    },
    [tabId],
  );

  useEffect(() => {
    if (isActive) void loadPage(1);
  }, [isActive, loadPage]);

  /** For a feed of which nothing has ever arrived. */
  const retry = useCallback(() => {
    setAnswered(false);
    void loadPage(1);
  }, [loadPage]);

  const { hasMore, page } = feed;
  const loadMore = useCallback(() => {
    if (hasMore && Date.now() - failedAt.current > PAUSE_MS) void loadPage(page + 1);
  }, [hasMore, page, loadPage]);
  /** For the list, which asks for a page only once. */
  const hasFailed = useCallback(() => failedAt.current > 0, []);

  const selectSubTab = useCallback((subTab: number) => setFeed((shown) => chooseSubTab(shown, subTab)), []);
  return { feed, isAnswered, isLoadingMore, hasFailed, retry, loadMore, selectSubTab };
}
