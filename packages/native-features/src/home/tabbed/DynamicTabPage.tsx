import { type ComponentType, memo, Suspense, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { overridable } from '../../components/overrides';
import { lazyPage } from '../../core/navigation/lazyPage';
import HomeScreenB from '../aggregated/HomeScreenB';
import { ToolsPage } from './ToolsPage';
import type { TabPageProps } from './tabPage.types';

const FansPage = overridable(
  'FansPage',
  lazyPage(async () => (await import('../feeds/FansPage')).FansPage),
);
const CategoryFeedPage = overridable(
  'CategoryFeedPage',
  lazyPage(async () => (await import('../feeds/CategoryFeedPage')).CategoryFeedPage),
);

/** Tabs with a page of their own, by their id. All others show their tools. */
const TAB_PAGES: { [tabId: number]: ComponentType<TabPageProps> | undefined } = {
  1: FansPage,
  9: CategoryFeedPage,
  10: CategoryFeedPage,
  12: overridable('HomeScreenB', ({ insets, isActive, onSwitchTab }: TabPageProps) => (
    <HomeScreenB insets={insets} isActive={isActive} onSwitchTab={onSwitchTab} />
  )),
};

type DynamicTabPageProps = TabPageProps & { isInSight: boolean };

/**
 * The page of a tab. It costs nothing until somebody wants to see it, and then stays. A swipe draws only the pages that
 * it changes.
 */
export const DynamicTabPage = overridable(
  'DynamicTabPage',
  memo(({ isInSight, ...page }: DynamicTabPageProps) => {
    const [isBuilt, setBuilt] = useState(isInSight);
    if (isInSight && !isBuilt) setBuilt(true);
    const TabPage = TAB_PAGES[page.tabConfig.tab_id] ?? ToolsPage;
    return (
      <View style={styles.page}>
        <Suspense>{isBuilt ? <TabPage {...page} /> : null}</Suspense>
      </View>
    );
  }),
);

const styles = StyleSheet.create({ page: { flex: 1 } });
