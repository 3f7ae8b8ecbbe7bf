import { useState } from 'react';
import { usePagedList } from '../../core/requests/usePagedList';
import { type FeedPage, getFeedPage } from './categoryFeed';

const NOTHING: FeedPage = { items: [], subTabs: [], banners: [], features: [], hasMore: false };

/** The examples of a tab, and what stands above them. Whenever the user comes to it, it loads anew. */
export function useCategoryFeed(tabId: number, isActive: boolean) {
  const list = usePagedList({
    queryKey: ['feed', tabId],
    loadPage: (page) => getFeedPage(tabId, page),
    getId: ({ id }) => id,
    isActive,
  });
  const { subTabs, banners, features } = list.firstPage ?? NOTHING;
  const [chosen, setChosen] = useState({ place: 0, subTabs });
  // Other sub-tabs begin with the first one.
  const subTab = chosen.subTabs === subTabs ? chosen.place : 0;
  return {
    list,
    items: subTabs[subTab]?.list ?? list.items,
    subTabs,
    subTab,
    banners,
    features,
    selectSubTab: (place: number) => setChosen({ place, subTabs }),
  };
}
