import { FlashList, type FlashListRef, type ListRenderItemInfo } from '@shopify/flash-list';
import { Image } from 'expo-image';
import { useCallback, useMemo, useRef, useState } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, View } from 'react-native';
import backToTop from '../../assets/images/home/ic_back_top.png';
import { LoadingIndicator } from '../../components/loading/LoadingIndicator';
import { PressableDebounce } from '../../components/PressableDebounce';
import type { CategoryFeedItem } from '../../core/api/feedApi';
import { bang } from '../../core/bang';
import { openPage } from '../../core/openPage';
import { useResponsiveStrategies, useResponsiveStyles } from '../../core/responsive';
import { chunkIntoRows } from '../chunkIntoRows';
import { getExclusiveSectionContentHeight } from '../tabbed/ExclusiveSection';
import { getShopBannerContentHeight } from '../tabbed/ShopBannerGrid';
import type { TabPageProps } from '../tabbed/tabPage.types';
import { getPageName } from '../tabbed/toolEvents';
import { CategoryFeedCard, useCategoryFeedCardStyles } from './CategoryFeedCard';
import { type CategoryFeed, COMIC_TAB } from './categoryFeed';
import { createCategoryFeedMetrics } from './categoryFeedMetrics';
import { EmptyState } from './EmptyState';
import { FeedFooter } from './FeedFooter';
import { ComicFeatures, ComicTitle, ShopBanners, ShopTabs } from './feedHeads';
import { useCategoryFeed } from './useCategoryFeed';

/** So many screens before the end, the next examples load. */
const END_THRESHOLD = 0.5;

type HeadRow = 'comic-title' | 'shop-banners' | 'shop-tabs';
/** A head, or as many examples as stand beside each other. */
type Row = HeadRow | CategoryFeedItem[];

const isHead = (row: Row): row is HeadRow => typeof row === 'string';

function getHeads(isComic: boolean, { banners, subTabs }: CategoryFeed): HeadRow[] {
  if (isComic) return ['comic-title'];
  const heads: HeadRow[] = [];
  if (banners.length > 0) heads.push('shop-banners');
  if (subTabs.length > 0) heads.push('shop-tabs');
  return heads;
}

const isNearEnd = ({ contentOffset, contentSize, layoutMeasurement }: NativeScrollEvent) =>
  contentSize.height - contentOffset.y < (1 + END_THRESHOLD) * layoutMeasurement.height;

function openExample(item: CategoryFeedItem, pageName: string) {
  bang({ pageName, actionID: 'click', type: 'tab', column1: String(item.id) });
  const clipType = item.clipType ?? item.clip_type;
  openPage({
    pathname: '/(shop)/shop-preview',
    params: { item: JSON.stringify(item), ...(clipType !== undefined && { clipType }) },
  });
}

/** A tab of the home that shows what others made: comics, or videos that sell things. */
export function CategoryFeedPage({ tabConfig, isActive, onScroll, bottomPadding, navigationHeight }: TabPageProps) {
  const { tab_id, tab_name } = tabConfig;
  const isComic = tab_id === COMIC_TAB;
  const pageName = getPageName(tab_id);
  const { feed, isAnswered, isLoadingMore, hasFailed, retry, loadMore, selectSubTab } = useCategoryFeed(
    tab_id,
    isActive,
  );

  const strategies = useResponsiveStrategies();
  const metrics = useMemo(() => createCategoryFeedMetrics(strategies), [strategies]);
  const { columns, sidePadding, rowGap, columnGap } = metrics;
  const styles = useStyles();
  const cardStyles = useCategoryFeedCardStyles(metrics);

  const heads = useMemo(() => (isAnswered ? getHeads(isComic, feed) : []), [isAnswered, isComic, feed]);
  const rows = useMemo<Row[]>(() => [...heads, ...chunkIntoRows(feed.items, columns)], [heads, feed.items, columns]);
  const pinnedRow = heads.indexOf('shop-tabs');

  const list = useRef<FlashListRef<Row>>(null);
  const changeSubTab = useCallback(
    (subTab: number) => {
      selectSubTab(subTab);
      const barOffset = list.current?.getLayout(pinnedRow)?.y ?? 0;
      const isPinned = (list.current?.getAbsoluteLastScrollOffset() ?? 0) > barOffset;
      // Other examples begin with the first one.
      if (isPinned) list.current?.scrollToOffset({ offset: barOffset, animated: false });
    },
    [selectSubTab, pinnedRow],
  );

  const open = useCallback((item: CategoryFeedItem) => openExample(item, pageName), [pageName]);
  const renderRow = useCallback(
    ({ item: row, target }: ListRenderItemInfo<Row>) => {
      if (row === 'comic-title') return <ComicTitle tabName={tab_name} />;
      if (row === 'shop-banners') return <ShopBanners banners={feed.banners} pageName={pageName} />;
      if (row === 'shop-tabs') {
        // The pinned one lies outside the list's padding.
        const outset = target === 'StickyHeader' ? 0 : sidePadding;
        return <ShopTabs subTabs={feed.subTabs} value={feed.subTab} outset={outset} onChange={changeSubTab} />;
      }
      return (
        <View style={{ flexDirection: 'row', gap: columnGap, paddingBottom: rowGap }}>
          {row.map((item, column) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the card stays and gets another example
            <CategoryFeedCard key={column} item={item} styles={cardStyles} onPress={open} />
          ))}
        </View>
      );
    },
    [tab_name, pageName, feed, sidePadding, columnGap, rowGap, cardStyles, open, changeSubTab],
  );

  const { width } = strategies.window;
  const headHeight = isComic ? getExclusiveSectionContentHeight(width) : getShopBannerContentHeight(width);
  const threshold = navigationHeight + headHeight + strategies.fixedContent.rpx(36);
  const [isFarDown, setFarDown] = useState(false);
  const followScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { y } = nativeEvent.contentOffset;
    onScroll?.(y, threshold);
    if (hasFailed() && isNearEnd(nativeEvent)) loadMore();
    setFarDown(!isComic && y > threshold + strategies.fixedContent.rpx(160));
  };

  return (
    <View style={styles.page}>
      <FlashList
        key={columns}
        ref={list}
        data={rows}
        renderItem={renderRow}
        getItemType={(row) => (isHead(row) ? row : 'examples')}
        ListHeaderComponent={
          isComic ? <ComicFeatures features={feed.features} isActive={isActive} pageName={pageName} /> : null
        }
        ListHeaderComponentStyle={{ marginHorizontal: -sidePadding, paddingTop: isComic ? navigationHeight : 0 }}
        ListEmptyComponent={isAnswered ? null : <LoadingIndicator style={styles.loading} />}
        ListFooterComponent={isAnswered ? <FeedEnd feed={feed} isLoadingMore={isLoadingMore} onRetry={retry} /> : null}
        stickyHeaderIndices={pinnedRow >= 0 ? [pinnedRow] : undefined}
        // The rows begin there too.
        stickyHeaderConfig={{ offset: isComic ? 0 : navigationHeight, hideRelatedCell: true }}
        maintainVisibleContentPosition={{ disabled: true }}
        contentContainerStyle={{ paddingHorizontal: sidePadding, paddingBottom: bottomPadding }}
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={followScroll}
        onEndReachedThreshold={END_THRESHOLD}
        onEndReached={loadMore}
      />
      {isFarDown ? (
        <PressableDebounce
          accessibilityRole="button"
          accessibilityLabel="回到顶部"
          style={[styles.backToTop, { bottom: bottomPadding + styles.backToTop.bottom }]}
          onPress={() => list.current?.scrollToOffset({ offset: 0, animated: true })}
        >
          <Image source={backToTop} style={styles.backToTopIcon} />
        </PressableDebounce>
      ) : null}
    </View>
  );
}

type FeedEndProps = { feed: CategoryFeed; isLoadingMore: boolean; onRetry: () => void };

function FeedEnd({ feed, isLoadingMore, onRetry }: FeedEndProps) {
  if (feed.page === 0) return <EmptyState onRetry={onRetry} />;
  // Sub-tabs hold all that there is.
  if (feed.subTabs.length > 0) return null;
  return <FeedFooter isLoadingMore={isLoadingMore} hasMore={feed.hasMore} />;
}

const useStyles = () =>
  useResponsiveStyles(({ rpxLocked: rpx }) => ({
    page: { flex: 1 },
    loading: { alignSelf: 'center', width: rpx(120), height: rpx(120), marginTop: rpx(360) },
    backToTop: { position: 'absolute', right: rpx(30), bottom: rpx(30) },
    backToTopIcon: { width: rpx(88), height: rpx(88) },
  }));
