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

/** Room for the app's tab bar, which lies over the pages. */
const TAB_BAR_SPACE = 150;

type HomeScreenAProps = {
  config: FullHomeConfig;
  insets: Pick<EdgeInsets, 'top' | 'bottom'>;
  initialTabIndex?: number;
  showBackButton?: boolean;
  showBottomPadding?: boolean;
};

/** The tabbed home: one page for each kind of creator. */
export function HomeScreenA({
  config,
  insets,
  initialTabIndex = config.default_tab_index,
  showBackButton = false,
  showBottomPadding = true,
}: HomeScreenAProps) {
  const { tab_items: tabs, common_tools } = config;
  const { tab, current, peekedId, pager, pressTab, switchTab, followSwipe, followPager } = useHomeTabs(
    tabs,
    initialTabIndex,
  );
  const { opacity, followPage } = useBarOpacity(tab?.tab_id);
  const { fixedContent } = useResponsiveStrategies();

  return (
    <View style={styles.screen}>
      <Pager ref={pager} initialPage={current} style={styles.pager} onScroll={followPager} onPageSelected={followSwipe}>
        {tabs.map((item, index) => (
          <DynamicTabPage
            key={item.tab_id}
            tabConfig={item}
            commonTools={common_tools}
            insets={insets}
            isActive={index === current}
            isInSight={index === current || item.tab_id === peekedId}
            onScroll={index === current ? followPage : undefined}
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
