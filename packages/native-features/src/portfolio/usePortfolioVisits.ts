import { useFocusEffect, useIsFocused, useNavigation } from 'expo-router';
import { useEffect } from 'react';
import { useTouristModeStore } from '../account/touristMode';
import { useUserStore } from '../account/userStore';
import { addTaskSubmitSuccessListener } from '../core/appEvents';
import { useRouteParams } from '../core/navigation/useRouteParams';
import { bang } from '../core/reports/bang';
import { showToast } from '../core/toast';
import { invalidatePortfolio, refetchPortfolio } from './portfolioQuery';
import { getTabs, ListSource, portfolioTabs } from './portfolioTabs';
import { NOT_EDITING, usePortfolioStore } from './usePortfolioStore';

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

/** Works change while the user is elsewhere. Whoever only looked at one of them finds the list as it was. */
function visit() {
  bang({ actionID: 'show', pageName: 'portfolioPage' });
  usePortfolioStore.setState({ isWorkOpen: false });
  return () => {
    if (!usePortfolioStore.getState().isWorkOpen) void invalidatePortfolio();
  };
}

/** Follows the user's coming and going, and what happens to the works meanwhile. */
export function usePortfolioVisits() {
  const ticket = useUserStore(({ userInfo }) => userInfo.ticket);
  const { tourist_mode, cloud } = useTouristModeStore();
  const isSignedIn = tourist_mode || ticket !== '';

  const { initialCategoryId } = useRouteParams<'initialCategoryId'>();
  const navigation = useNavigation<{ setParams: (params: { initialCategoryId: undefined }) => void }>();
  useEffect(() => {
    if (!initialCategoryId || !isSignedIn) return;
    openCategory(Number(initialCategoryId), cloud);
    navigation.setParams({ initialCategoryId: undefined });
  }, [initialCategoryId, isSignedIn, cloud, navigation]);

  useFocusEffect(visit);
  useEffect(() => addTaskSubmitSuccessListener(() => void refetchPortfolio()), []);
  useEffect(() => {
    if (!isSignedIn) usePortfolioStore.setState(NOT_EDITING);
  }, [isSignedIn]);

  const isFocused = useIsFocused();
  // A wanted category is chosen first, and then loads alone.
  return { isSignedIn, isShown: isFocused && isSignedIn && !initialCategoryId };
}
