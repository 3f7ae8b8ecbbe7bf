import { useFocusEffect, useNavigation } from 'expo-router';
import type { PagerHandle } from 'platform/src/pager/Pager.types';
import { useCallback, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import type { HomeTabItem } from '../../core/api/systemApi';
import { useRouteParams } from '../../core/navigation/useRouteParams';
import { bang } from '../../core/reports/bang';
import { getPageName } from './toolEvents';

const postTab = (actionID: 'show' | 'click', tabId: number) => bang({ actionID, pageName: getPageName(tabId) });

/** The selected tab. The user changes it by a press or a swipe, other pages by the parameter `tab`. */
export function useHomeTabs(tabs: HomeTabItem[], initialIndex: number) {
  const initialTab = tabs[initialIndex] ?? tabs[0];
  // Stored by id, because a new configuration can reorder the tabs.
  const [selectedId, setSelectedId] = useState(initialTab?.tab_id);
  const tab = tabs.find(({ tab_id }) => tab_id === selectedId) ?? initialTab;
  const current = tab ? tabs.indexOf(tab) : 0;

  const pager = useRef<PagerHandle>(null);
  const pagerPage = useRef(current);
  const pagerPosition = useRef(current);
  useLayoutEffect(() => {
    if (pagerPage.current === current) return;
    pagerPage.current = current;
    pager.current?.setPageWithoutAnimation(current);
  }, [current]);

  function switchTab(tabId: number) {
    const index = tabs.findIndex(({ tab_id }) => tab_id === tabId);
    if (index < 0) return;
    // Animated only to a neighbour: the pager would select all pages in between.
    if (Math.abs(index - pagerPosition.current) <= 1) {
      pagerPage.current = index;
      pager.current?.setPage(index);
    }
    setSelectedId(tabId);
  }

  function pressTab(index: number) {
    const pressedTab = tabs[index];
    if (!pressedTab) return;
    postTab('click', pressedTab.tab_id);
    switchTab(pressedTab.tab_id);
  }

  function handlePageSelected(index: number) {
    pagerPage.current = index;
    setSelectedId(tabs[index]?.tab_id);
  }

  // During a swipe the next page is visible before it is selected.
  const [incomingTabId, setIncomingTabId] = useState<number>();
  function handlePagerScroll(position: number) {
    pagerPosition.current = position;
    const distance = position - current;
    if (distance !== 0 && Math.abs(distance) < 1) setIncomingTabId(tabs[current + Math.sign(distance)]?.tab_id);
  }

  const { tab: requestedTab } = useRouteParams<'tab'>();
  const navigation = useNavigation<{ setParams: (params: { tab: undefined }) => void }>();
  const selectRequestedTab = useEffectEvent((index: string) => {
    setSelectedId((tabs[Number.parseInt(index, 10)] ?? tabs[0])?.tab_id);
    // Otherwise the parameter would select its tab again when the user returns.
    navigation.setParams({ tab: undefined });
  });
  const tabId = tab?.tab_id;
  useFocusEffect(
    useCallback(() => {
      if (requestedTab !== undefined) selectRequestedTab(requestedTab);
      else if (tabId !== undefined) postTab('show', tabId);
    }, [requestedTab, tabId]),
  );

  return { tab, current, incomingTabId, pager, pressTab, switchTab, handlePageSelected, handlePagerScroll };
}
