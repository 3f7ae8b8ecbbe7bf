import { useFocusEffect, useIsFocused, useNavigation } from 'expo-router';
import { useEffect } from 'react';
import { useTouristModeStore } from '../account/touristMode';
import { useUserStore } from '../account/userStore';
import { addTaskSubmitSuccessListener } from '../core/appEvents';
import { useRouteParams } from '../core/navigation/useRouteParams';
import { bang } from '../core/reports/bang';
import { showToast } from '../core/toast';
import { invalidatePortfolio, refreshPortfolio } from './portfolioQuery';
import { getTabs, ListSource, portfolioTabs } from './portfolioTabs';
import { NOT_EDITING, usePortfolioStore } from './usePortfolioStore';

/** Tools open these categories after a submission. If they are hidden, a toast explains it. */
const TOOL_CATEGORIES = [5, 6];

function openCategory(category: number, cloud: boolean) {
  const { selectTab } = usePortfolioStore.getState();
  const tab = getTabs(ListSource.OWN, cloud).findIndex(({ id }) => id === category);
  if (tab >= 0) selectTab(tab);
  else if (TOOL_CATEGORIES.includes(category)) {
    const name = portfolioTabs.find(({ id }) => id === category)?.name;
    showToast(`当前环境作品集中不展示${name}分类，已切换到全部`);
    selectTab(0);
  }
}

/** Reloads the lists when the user returns from another page, but not from a task that was opened in the list. */
function handleFocus() {
  bang({ actionID: 'show', pageName: 'portfolioPage' });
  usePortfolioStore.setState({ isWorkOpen: false });
  return () => {
    if (!usePortfolioStore.getState().isWorkOpen) void invalidatePortfolio();
  };
}

/** Opens the requested category, and reloads the lists when tasks may have changed. */
export function usePortfolioLifecycle() {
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

  useFocusEffect(handleFocus);
  useEffect(() => addTaskSubmitSuccessListener(() => void refreshPortfolio()), []);
  useEffect(() => {
    if (!isSignedIn) usePortfolioStore.setState(NOT_EDITING);
  }, [isSignedIn]);

  const isFocused = useIsFocused();
  // Loads nothing until the requested category is selected.
  return { isSignedIn, isShown: isFocused && isSignedIn && !initialCategoryId };
}
