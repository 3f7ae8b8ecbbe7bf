import { FlashList, type FlashListRef } from '@shopify/flash-list';
import type { ReactElement, Ref } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, View } from 'react-native';
import emptyPicture from '../../assets/images/ic_no_content.png';
import { STALE_STYLE } from '../../components/CardGrid';
import { useCardGridMetrics } from '../../components/cardGridMetrics';
import { EmptyState } from '../../components/EmptyState';
import { ListFooter } from '../../components/ListFooter';
import { LoadFailed } from '../../components/LoadFailed';
import type { MaterialWork } from '../../core/api/templateApi';
import { useResponsiveWindow } from '../../core/theme/responsive';
import { SkeletonList } from './SkeletonList';
import type { MaterialWorkList } from './useMaterialWorks';
import { useWaterfallCardStyles, WaterfallCard } from './WaterfallCard';

type ContentPageProps = {
  ref: Ref<FlashListRef<MaterialWork>>;
  list: MaterialWorkList;
  header: ReactElement;
  bottomPadding: number;
  onItemPress: (item: MaterialWork) => void;
  onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => void;
};

const SIZES = { columns: [2, 4], side: 28, gap: 20 } as const;

/** Template examples in columns of similar height. */
export function ContentPage({ ref, list, header, bottomPadding, onItemPress, onScroll }: ContentPageProps) {
  const metrics = useCardGridMetrics(SIZES);
  const { height: windowHeight } = useResponsiveWindow();
  const cardStyles = useWaterfallCardStyles(metrics);
  const { numColumns, cardWidth, drawDistance, sidePadding, itemGap } = metrics;
  const { isStale } = list;
  const outset = sidePadding - itemGap / 2;
  return (
    <FlashList
      key={`waterfall-${numColumns}`}
      ref={ref}
      data={list.items}
      masonry
      optimizeItemArrangement
      numColumns={numColumns}
      renderItem={({ item }) => (
        // The results of the previous search can't be pressed.
        <View pointerEvents={isStale ? 'none' : 'auto'} style={isStale && STALE_STYLE}>
          <WaterfallCard item={item} cardWidth={cardWidth} styles={cardStyles} onPress={onItemPress} />
        </View>
      )}
      keyExtractor={(item, index) => `${item.task_type}_${item.material_cover}_${index}`}
      drawDistance={drawDistance}
      ListHeaderComponent={
        <>
          {header}
          {list.status === 'loading' ? <SkeletonList metrics={metrics} /> : null}
        </>
      }
      ListHeaderComponentStyle={{ marginHorizontal: -outset }}
      ListEmptyComponent={
        // As high as the screen, so that the search bar can scroll to the top.
        <View style={{ minHeight: windowHeight }}>
          <View>
            {list.status === 'ready' ? <EmptyState picture={emptyPicture} title="暂无内容" /> : null}
            {list.status === 'failed' ? <LoadFailed error={list.error} onRetry={list.retry} /> : null}
          </View>
        </View>
      }
      ListFooterComponent={list.items.length > 0 ? <ListFooter list={list} moreHint="上拉加载更多" /> : null}
      maintainVisibleContentPosition={{ disabled: true }}
      contentContainerStyle={{ paddingHorizontal: outset, paddingBottom: bottomPadding }}
      nestedScrollEnabled
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      scrollEventThrottle={16}
      onScroll={(event) => {
        list.handleScroll(event);
        onScroll(event);
      }}
      onEndReached={list.loadMore}
    />
  );
}
