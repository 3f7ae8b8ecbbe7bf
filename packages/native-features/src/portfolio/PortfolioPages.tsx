import { Pager } from 'platform/src/pager/Pager';
import type { PagerHandle } from 'platform/src/pager/Pager.types';
import { type ComponentProps, useDeferredValue, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PortfolioTabContent } from './PortfolioTabContent';
import { getTabs, type ListSource } from './portfolioTabs';
import { getActiveTab, usePortfolioStore } from './usePortfolioStore';

type PortfolioPagesProps = {
  source: ListSource;
  cloud: boolean;
  /** The user is here and may see works. */
  isShown: boolean;
};

/** The lists of a source side by side. */
export function PortfolioPages({ source, cloud, isShown }: PortfolioPagesProps) {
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
      {getTabs(source, cloud).map((tab, index) => (
        <View key={tab.id} aria-hidden={index !== activeTab} style={styles.page}>
          <Page
            source={source}
            tab={tab}
            isActive={index === activeTab}
            isNear={Math.abs(index - activeTab) <= 1}
            isShown={isShown && index === activeTab}
          />
        </View>
      ))}
    </Pager>
  );
}

/** A list costs nothing until the user comes near, and then keeps its place. The neighbours wait for the chosen one. */
function Page(props: ComponentProps<typeof PortfolioTabContent>) {
  const isWanted = useDeferredValue(props.isNear, props.isActive);
  const [isBuilt, setBuilt] = useState(isWanted);
  if (isWanted && !isBuilt) setBuilt(true);
  return isBuilt ? <PortfolioTabContent {...props} /> : null;
}

const styles = StyleSheet.create({ pager: { flex: 1 }, page: { flex: 1 } });
