import { StyleSheet } from 'react-native';
import { useTouristModeStore } from '../account/touristMode';
import { TabSwitcher } from '../components/TabSwitcher';
import { getPortfolioConfig } from '../core/config';
import { COLORS, TEXT_SIZES } from '../core/look/look';
import { rpx } from './portfolioMetrics';
import { getTabs, ListSource } from './portfolioTabs';
import { usePortfolioStore } from './usePortfolioStore';

/** As many fit beside each other; more of them scroll. */
const MAX_SPREAD_TABS = 5;

export function CategoryTabs() {
  const tabs = getTabs(
    ListSource.OWN,
    useTouristModeStore(({ cloud }) => cloud),
  );
  const tab = usePortfolioStore((state) => state.tab);
  const { tabIndicatorSource, tabIndicatorStyle, tabActiveTextColor } = getPortfolioConfig();
  const isSpread = tabs.length <= MAX_SPREAD_TABS;
  return (
    <TabSwitcher
      tabs={tabs}
      activeTab={tabs[tab]?.id ?? 0}
      onTabPress={(_id, index) => usePortfolioStore.getState().selectTab(index)}
      indicatorSource={tabIndicatorSource}
      indicatorStyle={tabIndicatorStyle}
      containerStyle={styles.tabs}
      contentPaddingStart={rpx(28)}
      contentPaddingEnd={rpx(28)}
      scrollContentStyle={isSpread && styles.fill}
      contentStyle={isSpread ? styles.spread : styles.scrolling}
      textActiveStyle={[styles.activeName, tabActiveTextColor ? { color: tabActiveTextColor } : null]}
      textInactiveStyle={styles.name}
    />
  );
}

const styles = StyleSheet.create({
  tabs: { marginTop: rpx(24) },
  fill: { flexGrow: 1 },
  spread: { flexGrow: 1, justifyContent: 'space-around', paddingBottom: rpx(12) },
  scrolling: { gap: rpx(60), paddingBottom: rpx(12) },
  activeName: { fontSize: rpx(36) },
  name: { fontSize: rpx(TEXT_SIZES.title), color: COLORS.quietText },
});
