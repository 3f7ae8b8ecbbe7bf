import { FlashList, type ListRenderItemInfo } from '@shopify/flash-list';
import { type ReactElement, useCallback, useMemo } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import type { MaterialWork } from '../../core/api/templateApi';
import { isFirstLoad } from '../../core/pagedList';
import { useResponsiveStrategies } from '../../core/responsive';
import { createContentPageMetrics } from './contentPageMetrics';
import { EmptyState } from './EmptyState';
import { FeedFooter } from './FeedFooter';
import { SkeletonList } from './SkeletonList';
import type { WorksList } from './useMaterialWorks';
import { useWaterfallCardStyles, WaterfallCard } from './WaterfallCard';

type ContentPageProps = {
  list: WorksList;
  header: ReactElement;
  bottomPadding: number;
  onItemPress: (work: MaterialWork) => void;
  onRetry: () => void;
  onEndReached: () => void;
  onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => void;
};

/** Works made with templates, in columns that stay equally long. */
export function ContentPage({
  list,
  header,
  bottomPadding,
  onItemPress,
  onRetry,
  onEndReached,
  onScroll,
}: ContentPageProps) {
  const strategies = useResponsiveStrategies();
  const metrics = useMemo(() => createContentPageMetrics(strategies), [strategies]);
  const cardStyles = useWaterfallCardStyles(metrics);
  const { numColumns, cardWidth, drawDistance, sidePadding, itemGap } = metrics;
  const renderCard = useCallback(
    ({ item }: ListRenderItemInfo<MaterialWork>) => (
      <WaterfallCard item={item} cardWidth={cardWidth} styles={cardStyles} onPress={onItemPress} />
    ),
    [cardWidth, cardStyles, onItemPress],
  );

  const isInitialLoading = isFirstLoad(list);
  const outset = sidePadding - itemGap / 2;
  return (
    <FlashList
      key={`waterfall-${numColumns}`}
      data={list.items}
      masonry
      optimizeItemArrangement
      numColumns={numColumns}
      renderItem={renderCard}
      keyExtractor={(work, index) => `${work.task_type}_${work.material_cover}_${index}`}
      drawDistance={drawDistance}
      ListHeaderComponent={
        <>
          {header}
          {isInitialLoading ? <SkeletonList metrics={metrics} /> : null}
        </>
      }
      ListHeaderComponentStyle={{ marginHorizontal: -outset }}
      ListEmptyComponent={
        isInitialLoading ? null : <EmptyState onRetry={list.outcome === 'failed' ? onRetry : undefined} />
      }
      ListFooterComponent={
        list.items.length === 0 ? null : (
          <FeedFooter
            isLoadingMore={Boolean(list.load && list.load.page > 1)}
            hasMore={list.hasMore}
            moreHint="上拉加载更多"
          />
        )
      }
      maintainVisibleContentPosition={{ disabled: true }}
      contentContainerStyle={{ paddingHorizontal: outset, paddingBottom: bottomPadding }}
      nestedScrollEnabled
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      scrollEventThrottle={16}
      onScroll={onScroll}
      onEndReachedThreshold={0.5}
      onEndReached={onEndReached}
    />
  );
}
