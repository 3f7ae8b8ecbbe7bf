import { useFocusEffect, useNavigation } from 'expo-router';
import { useCallback, useEffect } from 'react';
import { useTouristModeStore } from '../account/touristMode';
import { useUserStore } from '../account/userStore';
import { addTaskSubmitSuccessListener } from '../core/appEvents';
import { bang } from '../core/bang';
import { showToast } from '../core/toast';
import { useRouteParams } from '../core/useRouteParams';
import { getTabs, ListSource, portfolioTabs } from './portfolioTabs';
import { getOwner, usePortfolioStore } from './usePortfolioStore';

/** Categories whose absence is explained: tools lead to them right after a submission. */
const EXPLAINED_CATEGORIES = [5, 6];

function openCategory(category: number, cloud: boolean) {
  const { selectTab } = usePortfolioStore.getState();
  const tab = getTabs(ListSource.OWN, cloud).findIndex(({ id }) => id === category);
  if (tab >= 0) selectTab(tab);
  else if (EXPLAINED_CATEGORIES.includes(category)) {
    const name = portfolioTabs.find(({ id }) => id === category)?.name;
    showToast(`当前环境作品集中不展示${name}分类，已切换到全部`);
    selectTab(0);
  }
}

/** Keeps the list on show up to date: when the user comes, when somebody else signs in, when a task was submitted. */
export function usePortfolioVisits() {
  const owner = useUserStore(({ userInfo }) => getOwner(userInfo));
  const { tourist_mode, cloud } = useTouristModeStore();
  const isSignedIn = tourist_mode || owner !== '';

  // Before the visit itself, which then loads the right category at once.
  const { initialCategoryId } = useRouteParams<'initialCategoryId'>();
  const navigation = useNavigation<{ setParams: (params: { initialCategoryId: undefined }) => void }>();
  useEffect(() => {
    if (!initialCategoryId || !isSignedIn) return;
    openCategory(Number(initialCategoryId), cloud);
    navigation.setParams({ initialCategoryId: undefined });
  }, [initialCategoryId, isSignedIn, cloud, navigation]);

  useFocusEffect(
    // biome-ignore lint/correctness/useExhaustiveDependencies: a new user or other tabs have no list yet
    useCallback(() => usePortfolioStore.getState().enter(), [owner, tourist_mode, cloud]),
  );
  useFocusEffect(useCallback(() => bang({ actionID: 'show', pageName: 'portfolioPage' }), []));

  useEffect(() => addTaskSubmitSuccessListener(() => void usePortfolioStore.getState().reload('change')), []);
  return isSignedIn;
}
