import { Pager } from 'platform/src/pager/Pager';
import { StyleSheet, View } from 'react-native';
import type { EdgeInsets } from 'react-native-safe-area-context';
import { COLORS } from '../../core/theme/designTokens';
import { useResponsiveStrategies } from '../../core/theme/responsive';
import type { FullHomeConfig } from '../homeDefaults';
import { DynamicTabPage } from './DynamicTabPage';
import { getNavigationHeight, HomeNavigationBar } from './HomeNavigationBar';
import { useBarOpacity } from './useBarOpacity';
import { useHomeTabs } from './useHomeTabs';

/** Space for the app's tab bar, which covers the end of the pages. */
const TAB_BAR_SPACE = 150;

type HomeScreenAProps = {
  config: FullHomeConfig;
  insets: Pick<EdgeInsets, 'top' | 'bottom'>;
  initialTabIndex?: number;
  showBackButton?: boolean;
  showBottomPadding?: boolean;
};

/** The tabbed home: one page of tools per topic. */
export function HomeScreenA({
  config,
  insets,
  initialTabIndex = config.default_tab_index,
  showBackButton = false,
  showBottomPadding = true,
}: HomeScreenAProps) {
  const { tab_items: tabs, common_tools } = config;
  const { tab, current, incomingTabId, pager, pressTab, switchTab, handlePageSelected, handlePagerScroll } =
    useHomeTabs(tabs, initialTabIndex);
  const { opacity, updateOpacity } = useBarOpacity(tab?.tab_id);
  const { fixedContent } = useResponsiveStrategies();

  return (
    <View style={styles.screen}>
      <Pager
        ref={pager}
        initialPage={current}
        style={styles.pager}
        onScroll={handlePagerScroll}
        onPageSelected={handlePageSelected}
      >
        {tabs.map((item, index) => (
          <DynamicTabPage
            key={item.tab_id}
            tabConfig={item}
            commonTools={common_tools}
            insets={insets}
            isActive={index === current}
            isInView={index === current || item.tab_id === incomingTabId}
            onScroll={index === current ? updateOpacity : undefined}
            onSwitchTab={switchTab}
            bottomPadding={insets.bottom + (showBottomPadding ? fixedContent.rpx(TAB_BAR_SPACE) : 0)}
            navigationHeight={insets.top + getNavigationHeight(fixedContent.rpx)}
          />
        ))}
      </Pager>
      <HomeNavigationBar
        tabs={tabs}
        activeTab={tab?.tab_id}
        top={insets.top}
        opacity={opacity}
        showBackButton={showBackButton}
        onTabPress={pressTab}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.page },
  pager: { flex: 1 },
});
