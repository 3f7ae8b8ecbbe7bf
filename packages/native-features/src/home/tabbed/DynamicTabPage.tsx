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

/** Tab id → its page. All other tabs show `ToolsPage`. */
const TAB_PAGES: { [tabId: number]: ComponentType<TabPageProps> | undefined } = {
  1: FansPage,
  9: CategoryFeedPage,
  10: CategoryFeedPage,
  12: overridable('HomeScreenB', ({ insets, isActive, onSwitchTab }: TabPageProps) => (
    <HomeScreenB insets={insets} isActive={isActive} onSwitchTab={onSwitchTab} />
  )),
};

type DynamicTabPageProps = TabPageProps & { isInView: boolean };

/**
 * The page of a tab. Not rendered before it comes into view. Memoised, so that a swipe renders only the pages that it
 * changes.
 */
export const DynamicTabPage = overridable(
  'DynamicTabPage',
  memo(({ isInView, ...page }: DynamicTabPageProps) => {
    const [isRendered, setRendered] = useState(isInView);
    if (isInView && !isRendered) setRendered(true);
    const TabPage = TAB_PAGES[page.tabConfig.tab_id] ?? ToolsPage;
    return (
      <View style={styles.page}>
        <Suspense>{isRendered ? <TabPage {...page} /> : null}</Suspense>
      </View>
    );
  }),
);

const styles = StyleSheet.create({ page: { flex: 1 } });
