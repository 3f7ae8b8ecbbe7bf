import { useState } from 'react';
import { usePagedList } from '../../core/requests/usePagedList';
import { type FeedPage, getFeedPage } from './categoryFeed';

const EMPTY_PAGE: FeedPage = { items: [], subTabs: [], banners: [], features: [], hasMore: false };

/** The examples and headers of a tab. Reloads whenever the user opens the tab. */
export function useCategoryFeed(tabId: number, isActive: boolean) {
  const list = usePagedList({
    queryKey: ['feed', tabId],
    loadPage: (page) => getFeedPage(tabId, page),
    getId: ({ id }) => id,
    isActive,
  });
  const { subTabs, banners, features } = list.firstPage ?? EMPTY_PAGE;
  const [selected, setSelected] = useState({ index: 0, subTabs });
  // New sub-tabs start with the first one.
  const subTab = selected.subTabs === subTabs ? selected.index : 0;
  return {
    list,
    items: subTabs[subTab]?.list ?? list.items,
    subTabs,
    subTab,
    banners,
    features,
    selectSubTab: (index: number) => setSelected({ index, subTabs }),
  };
}
