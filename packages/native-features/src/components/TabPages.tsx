import { Pager } from 'platform/src/pager/Pager';
import type { PagerHandle } from 'platform/src/pager/Pager.types';
import { type ReactNode, useDeferredValue, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

type TabPagesProps<Tab> = {
  tabs: readonly Tab[];
  /** The place of the active tab. */
  value: number;
  onChange: (index: number) => void;
  /** `isNear` is true for the active page and those beside it. */
  renderPage: (tab: Tab, place: { isActive: boolean; isNear: boolean }) => ReactNode;
};

/** The pages of a tab bar, which can be swiped as well. */
export function TabPages<Tab extends { id: string | number }>(props: TabPagesProps<Tab>) {
  const { tabs, value, onChange, renderPage } = props;
  const pager = useRef<PagerHandle>(null);
  const shownPage = useRef(value);
  useEffect(() => {
    if (shownPage.current === value) return;
    shownPage.current = value;
    // At once: gliding past other pages would select them.
    pager.current?.setPageWithoutAnimation(value);
  }, [value]);

  function turnTo(page: number) {
    shownPage.current = page;
    if (page !== value) onChange(page);
  }

  // The pages beside the active one wait for it.
  const centre = useDeferredValue(value, Number.NaN);
  return (
    <Pager ref={pager} style={styles.pager} initialPage={value} onPageSelected={turnTo}>
      {tabs.map((tab, index) => {
        const isActive = index === value;
        const isNear = isActive || Math.max(Math.abs(index - value), Math.abs(index - centre)) <= 1;
        return (
          <View key={tab.id} aria-hidden={!isActive} style={styles.page}>
            <Page {...{ tab, isActive, isNear, renderPage }} />
          </View>
        );
      })}
    </Pager>
  );
}

type PageProps<Tab> = Pick<TabPagesProps<Tab>, 'renderPage'> & { tab: Tab; isActive: boolean; isNear: boolean };

/** A page costs nothing until the user comes near, and then keeps its place. */
function Page<Tab>({ tab, isActive, isNear, renderPage }: PageProps<Tab>) {
  const [isBuilt, setBuilt] = useState(isNear);
  if (isNear && !isBuilt) setBuilt(true);
  return isBuilt ? renderPage(tab, { isActive, isNear }) : null;
}

const styles = StyleSheet.create({ pager: { flex: 1 }, page: { flex: 1 } });
