import { FlashList, type ListRenderItemInfo } from '@shopify/flash-list';
import { Image } from 'expo-image';
import { type ReactElement, useCallback, useMemo } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, View } from 'react-native';
import noContent from '../../assets/images/ic_no_content.png';
import { Text } from '../../components/Text';
import type { MaterialWork } from '../../core/api/templateApi';
import { useResponsiveStrategies, useResponsiveStyles } from '../../core/responsive';
import { createContentPageMetrics } from './contentPageMetrics';
import { ListFooterComponent } from './ListFooterComponent';
import { isFirstLoad, type WorksList } from './materialWorks';
import { SkeletonList } from './SkeletonList';
import { useWaterfallCardStyles, WaterfallCard } from './WaterfallCard';

type ContentPageProps = {
  list: WorksList;
  header: ReactElement;
  bottomPadding: number;
  onItemPress: (work: MaterialWork) => void;
  onEndReached: () => void;
  onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => void;
};

/** Works made with templates, in columns that stay equally long. */
export function ContentPage({ list, header, bottomPadding, onItemPress, onEndReached, onScroll }: ContentPageProps) {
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
      data={list.works}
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
      ListEmptyComponent={isInitialLoading ? null : EmptyState}
      ListFooterComponent={
        isInitialLoading ? null : (
          <ListFooterComponent
            hasMore={list.hasMore}
            loadingMore={Boolean(list.load && list.load.page > 1)}
            dataLength={list.works.length}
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

function EmptyState() {
  const styles = useResponsiveStyles(createStyles);
  return (
    <View style={styles.empty}>
      <Image source={noContent} style={styles.emptyPicture} />
      <Text style={styles.emptyText}>暂无内容</Text>
    </View>
  );
}

const createStyles = ({ rpxLocked: rpx }: { rpxLocked: (length: number) => number }) => ({
  empty: { alignItems: 'center' as const, gap: rpx(12), paddingTop: rpx(120) },
  emptyPicture: { width: rpx(280), height: rpx(280) },
  emptyText: { fontSize: rpx(28), lineHeight: rpx(40), color: '#999' },
});
