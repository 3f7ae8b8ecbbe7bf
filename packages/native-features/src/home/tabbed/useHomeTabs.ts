import { useFocusEffect, useNavigation } from 'expo-router';
import type { PagerHandle } from 'platform/src/pager/Pager.types';
import { useCallback, useLayoutEffect, useRef, useState } from 'react';
import type { HomeTabItem } from '../../core/api/systemApi';
import { useRouteParams } from '../../core/navigation/useRouteParams';
import { bang } from '../../core/reports/bang';
import { getPageName } from './toolEvents';

const postTab = (actionID: 'show' | 'click', { tab_id }: HomeTabItem) =>
  bang({ actionID, pageName: getPageName(tab_id) });

/** Which tab shows. The user changes it by a press or a swipe, other pages with the parameter `tab`. */
export function useHomeTabs(tabs: HomeTabItem[], initialIndex: number) {
  const start = tabs[initialIndex] ?? tabs[0];
  // Known by its id: a new configuration must not put another tab under the user's eyes.
  const [chosenId, setChosenId] = useState(start?.tab_id);
  const tab = tabs.find(({ tab_id }) => tab_id === chosenId) ?? start;
  const current = tab ? tabs.indexOf(tab) : 0;

  const pager = useRef<PagerHandle>(null);
  const pagerPage = useRef(current);
  const position = useRef(current);
  useLayoutEffect(() => {
    if (pagerPage.current === current) return;
    pagerPage.current = current;
    pager.current?.setPageWithoutAnimation(current);
  }, [current]);

  function switchTab(tabId: number) {
    const index = tabs.findIndex(({ tab_id }) => tab_id === tabId);
    if (index < 0) return;
    // Only to a neighbour: on a longer way the pager would select every page that it passes.
    if (Math.abs(index - position.current) <= 1) {
      pagerPage.current = index;
      pager.current?.setPage(index);
    }
    setChosenId(tabId);
  }

  function pressTab(index: number) {
    const pressed = tabs[index];
    if (!pressed) return;
    postTab('click', pressed);
    switchTab(pressed.tab_id);
  }

  function followSwipe(index: number) {
    pagerPage.current = index;
    setChosenId(tabs[index]?.tab_id);
  }

  // A swipe shows the next page before it selects it.
  const [peekedId, setPeekedId] = useState<number>();
  function followPager(next: number) {
    position.current = next;
    const away = next - current;
    if (away !== 0 && Math.abs(away) < 1) setPeekedId(tabs[current + Math.sign(away)]?.tab_id);
  }

  const { tab: asked } = useRouteParams<'tab'>();
  const navigation = useNavigation<{ setParams: (params: { tab: undefined }) => void }>();
  useFocusEffect(
    useCallback(() => {
      if (asked === undefined) {
        if (tab) postTab('show', tab);
        return;
      }
      setChosenId((tabs[Number.parseInt(asked, 10)] ?? tabs[0])?.tab_id);
      // Used up, so that coming back later keeps the tab that the user chose.
      navigation.setParams({ tab: undefined });
    }, [asked, tab, tabs, navigation]),
  );

  return { tab, current, peekedId, pager, pressTab, switchTab, followSwipe, followPager };
}
