import { Pager } from 'platform/src/pager/Pager';
import type { PagerHandle } from 'platform/src/pager/Pager.types';
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { PortfolioTabContent } from './PortfolioTabContent';
import { getTabs, type ListSource } from './portfolioTabs';
import { getActiveTab, usePortfolioStore } from './usePortfolioStore';

/** The lists of a source side by side. Only the one on show and its neighbours are drawn. */
export function PortfolioPages({ source, cloud }: { source: ListSource; cloud: boolean }) {
  const activeTab = usePortfolioStore(getActiveTab);
  const pager = useRef<PagerHandle>(null);
  const shownPage = useRef(activeTab);
  useEffect(() => {
    if (shownPage.current === activeTab) return;
    shownPage.current = activeTab;
    // At once: gliding past other pages would select them.
    pager.current?.setPageWithoutAnimation(activeTab);
  }, [activeTab]);

  function turnTo(page: number) {
    shownPage.current = page;
    if (page !== getActiveTab(usePortfolioStore.getState())) usePortfolioStore.getState().selectTab(page);
  }
  return (
    <Pager ref={pager} style={styles.pager} initialPage={activeTab} onPageSelected={turnTo}>
      {getTabs(source, cloud).map(({ id, homeTab }, index) => (
        <View key={id} style={styles.page}>
          {Math.abs(index - activeTab) <= 1 ? (
            <PortfolioTabContent source={source} index={index} isActive={index === activeTab} homeTab={homeTab} />
          ) : null}
        </View>
      ))}
    </Pager>
  );
}

const styles = StyleSheet.create({ pager: { flex: 1 }, page: { flex: 1 } });
