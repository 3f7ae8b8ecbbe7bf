import { useCallback, useEffect, useRef, useState } from 'react';
import { type CategoryFeed, chooseSubTab, getFeedPage, NEW_FEED, receivePage } from './categoryFeed';

/** The examples of a tab. Whenever the user comes to it, it starts anew under what is shown. */
export function useCategoryFeed(tabId: number, isActive: boolean) {
  const [feed, setFeed] = useState<CategoryFeed>(NEW_FEED);
  const [isAnswered, setAnswered] = useState(false);
  const [isLoadingMore, setLoadingMore] = useState(false);
  const isLoading = useRef(false);

  const loadPage = useCallback(
    async (page: number) => {
      if (isLoading.current) return;
      isLoading.current = true;
      setLoadingMore(page > 1);
      try {
        const answer = await getFeedPage(tabId, page);
        setFeed((shown) => receivePage(shown, page, answer));
      } catch {
        // The user has been told by the request, and keeps what is shown.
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

  const { hasMore, page } = feed;
  const loadMore = useCallback(() => {
    if (hasMore) void loadPage(page + 1);
  }, [hasMore, page, loadPage]);

  const selectSubTab = useCallback((subTab: number) => setFeed((shown) => chooseSubTab(shown, subTab)), []);
  return { feed, isAnswered, isLoadingMore, loadMore, selectSubTab };
}
