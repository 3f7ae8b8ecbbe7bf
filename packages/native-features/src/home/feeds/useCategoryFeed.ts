import { useState } from 'react';
import type { CategoryFeedSubTab } from '../../core/api/feedApi';
import { usePagedList } from '../../core/requests/usePagedList';
import { type FeedPage, getFeedPage } from './categoryFeed';

const EMPTY_PAGE: FeedPage = { items: [], subTabs: [], banners: [], features: [], hasMore: false };

const findSubTab = (subTabs: readonly CategoryFeedSubTab[], name?: string) =>
  subTabs.findIndex(({ tab_name }) => tab_name === name);

/** The examples and headers of a tab. Reloads whenever the user opens the tab. */
export function useCategoryFeed(tabId: number, isActive: boolean) {
  const list = usePagedList({
    queryKey: ['feed', tabId],
    loadPage: (page) => getFeedPage(tabId, page),
    getId: ({ id }) => id,
    isActive,
    isPublic: true,
  });
  const { subTabs, banners, features } = list.firstPage ?? EMPTY_PAGE;
  const [selected, setSelected] = useState({ index: 0, name: subTabs[0]?.tab_name });
  // A reload can change the order of the sub-tabs.
  const hasMoved = subTabs[selected.index]?.tab_name !== selected.name;
  const subTab = hasMoved ? Math.max(0, findSubTab(subTabs, selected.name)) : selected.index;
  return {
    list,
    items: subTabs[subTab]?.list ?? list.items,
    subTabs,
    subTab,
    banners,
    features,
    selectSubTab: (index: number) => setSelected({ index, name: subTabs[index]?.tab_name }),
  };
}
