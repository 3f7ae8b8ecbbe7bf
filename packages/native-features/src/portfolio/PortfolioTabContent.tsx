import { memo, useEffect, useMemo, useRef } from 'react';
import { type ScrollViewInstance, StyleSheet } from 'react-native';
import { useTouristModeStore } from '../account/touristMode';
import { useUserStore } from '../account/userStore';
import { PullToRefresh } from '../components/pullToRefresh/PullToRefresh';
import { NEW_LIST } from '../core/pagedList';
import { EmptyList, SignInPrompt } from './EmptyList';
import { ListFooter } from './ListFooter';
import { PortfolioGrid } from './PortfolioGrid';
import { usePortfolioMetrics } from './portfolioMetrics';
import { getDataIndex, type ListSource } from './portfolioTabs';
import { usePortfolioStore } from './usePortfolioStore';

type PortfolioTabContentProps = {
  source: ListSource;
  index: number;
  isActive: boolean;
  homeTab: number;
};

/** One page of the portfolio: the works of a category. */
export const PortfolioTabContent = memo(function PortfolioTabContent(props: PortfolioTabContentProps) {
  const { source, index, isActive, homeTab } = props;
  const { outcome, items, page, query, hasMore, load } = usePortfolioStore(
    ({ lists }) => lists[getDataIndex(source, index)] ?? NEW_LIST,
  );
  // Another filter was chosen, or a failed list is tried again.
  const isOutdated = load !== null && (outcome === 'failed' || load.query !== query);
  const { reload, loadMore } = usePortfolioStore.getState();
  const ticket = useUserStore(({ userInfo }) => userInfo.ticket);
  const tourist_mode = useTouristModeStore((state) => state.tourist_mode);
  const metrics = usePortfolioMetrics();

  const scroll = useRef<ScrollViewInstance>(null);
  // A list that starts anew is a short one, or another one: the former place in it means nothing.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another filter gives another list
  useEffect(() => {
    if (page <= 1) scroll.current?.scrollTo({ y: 0, animated: false });
  }, [page, query]);

  // The same element for the same works, so that pulling it down draws nothing anew.
  const grid = useMemo(
    () => (
      <PortfolioGrid
        ref={scroll}
        items={items}
        metrics={metrics}
        // Works of all categories stand side by side there.
        showsCategory={index === 0}
        onEndReached={isActive ? loadMore : undefined}
        showsVerticalScrollIndicator={false}
        style={isOutdated && styles.outdated}
      >
        {items.length > 0 ? null : (
          <EmptyList outcome={isOutdated ? 'none' : outcome} source={source} homeTab={homeTab} />
        )}
        <ListFooter dataLength={items.length} hasMore={hasMore} />
      </PortfolioGrid>
    ),
    [items, metrics, index, isActive, loadMore, isOutdated, outcome, source, homeTab, hasMore],
  );

  if (!ticket && !tourist_mode) return <SignInPrompt />;
  return (
    <PullToRefresh refreshing={load?.isPulled ?? false} enabled={ticket !== ''} onRefresh={() => reload('pull')}>
      {grid}
    </PullToRefresh>
  );
});

const styles = StyleSheet.create({ outdated: { opacity: 0.4 } });
