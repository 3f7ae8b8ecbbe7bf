import { StyleSheet } from 'react-native';
import { useTouristModeStore } from '../account/touristMode';
import { TabSwitcher } from '../components/TabSwitcher';
import { getPortfolioConfig } from '../core/config';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { cardRpx } from './portfolioMetrics';
import { getTabs, ListSource } from './portfolioTabs';
import { usePortfolioStore } from './usePortfolioStore';

/** With more tabs the row scrolls. */
const MAX_VISIBLE_TABS = 5;

export function CategoryTabs() {
  const tabs = getTabs(
    ListSource.OWN,
    useTouristModeStore(({ cloud }) => cloud),
  );
  const tab = usePortfolioStore((state) => state.tab);
  const { tabIndicatorSource, tabIndicatorStyle, tabActiveTextColor } = getPortfolioConfig();
  const canScroll = tabs.length > MAX_VISIBLE_TABS;
  return (
    <TabSwitcher
      tabs={tabs}
      activeTab={tabs[tab]?.id ?? 0}
      onTabPress={(_id, index) => usePortfolioStore.getState().selectTab(index)}
      indicatorSource={tabIndicatorSource}
      indicatorStyle={tabIndicatorStyle}
      containerStyle={styles.tabs}
      contentPaddingStart={cardRpx(28)}
      contentPaddingEnd={cardRpx(28)}
      scrollContentStyle={!canScroll && styles.fill}
      contentStyle={canScroll ? styles.scrolling : styles.spread}
      textActiveStyle={[styles.activeName, tabActiveTextColor ? { color: tabActiveTextColor } : null]}
      textInactiveStyle={styles.name}
    />
  );
}

const styles = StyleSheet.create({
  tabs: { marginTop: cardRpx(24) },
  fill: { flexGrow: 1 },
  spread: { flexGrow: 1, justifyContent: 'space-around', paddingBottom: cardRpx(12) },
  scrolling: { gap: cardRpx(60), paddingBottom: cardRpx(12) },
  activeName: { fontSize: cardRpx(36) },
  name: { fontSize: cardRpx(TEXT_SIZES.title), color: COLORS.quietText },
});
