import { Pager } from 'platform/src/pager/Pager';
import type { PagerHandle } from 'platform/src/pager/Pager.types';
import { type ReactNode, useDeferredValue, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

type TabPagesProps<Tab> = {
  tabs: readonly Tab[];
  /** Index of the active tab. */
  value: number;
  onChange: (index: number) => void;
  /** `isNear`: the page is active or next to the active one. */
  renderPage: (tab: Tab, state: { isActive: boolean; isNear: boolean }) => ReactNode;
};

/** The pages of a tab bar. The user can swipe between them. */
export function TabPages<Tab extends { id: string | number }>(props: TabPagesProps<Tab>) {
  const { tabs, value, onChange, renderPage } = props;
  const pager = useRef<PagerHandle>(null);
  const pagerIndex = useRef(value);
  useEffect(() => {
    if (pagerIndex.current === value) return;
    pagerIndex.current = value;
    // An animation would also select each page between the old and the new one.
    pager.current?.setPageWithoutAnimation(value);
  }, [value]);

  function selectPage(page: number) {
    pagerIndex.current = page;
    if (page !== value) onChange(page);
  }

  // Renders the active page first, and the pages next to it in a second pass.
  const deferredValue = useDeferredValue(value, Number.NaN);
  return (
    <Pager ref={pager} style={styles.pager} initialPage={value} onPageSelected={selectPage}>
      {tabs.map((tab, index) => {
        const isActive = index === value;
        const isNear = isActive || Math.max(Math.abs(index - value), Math.abs(index - deferredValue)) <= 1;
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

/** Renders nothing until the page is first active or next to the active one. */
function Page<Tab>({ tab, isActive, isNear, renderPage }: PageProps<Tab>) {
  const [hasRendered, setRendered] = useState(isNear);
  if (isNear && !hasRendered) setRendered(true);
  return hasRendered ? renderPage(tab, { isActive, isNear }) : null;
}

const styles = StyleSheet.create({ pager: { flex: 1 }, page: { flex: 1 } });
