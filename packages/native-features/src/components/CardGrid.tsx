import { type ReactNode, type Ref, useDeferredValue, useEffect, useState } from 'react';
import { ScrollView, type ScrollViewInstance, type ScrollViewProps, StyleSheet, View } from 'react-native';
import type { usePagedList } from '../core/requests/usePagedList';
import { PullToRefresh } from './pullToRefresh/PullToRefresh';
import { ReloadFailed } from './ReloadFailed';

/** For cards that are about to be replaced. */
export const STALE_STYLE = { opacity: 0.4 };

type RowMetrics = { numColumns: number; cardHeight: number; rowGap: number; itemGap: number; sidePadding: number };

type CardsProps<Item> = ScrollViewProps & {
  ref?: Ref<ScrollViewInstance>;
  items: readonly Item[];
  renderCard: (item: Item) => ReactNode;
  metrics: RowMetrics & { drawDistance: number };
  /** False while out of sight: renders no cards, but keeps the scroll height. */
  isDrawn: boolean;
  /** New cards are loading: the old ones are dimmed and can't be pressed. */
  isStale: boolean;
  /** Called when the last row is rendered. */
  onNearEnd: () => void;
  /** Below the cards. */
  children: ReactNode;
};

type CardGridProps<Item> = Omit<CardsProps<Item>, 'onNearEnd' | 'isStale'> & {
  list: Pick<
    ReturnType<typeof usePagedList>,
    'pull' | 'loadMore' | 'handleScroll' | 'isStale' | 'hasReloadFailed' | 'retry'
  >;
  canPull?: boolean;
};

/** A paged list of cards with pull to refresh, which loads the next page on scroll. */
export const CardGrid = <Item,>({ list, canPull = true, onScroll, ...cards }: CardGridProps<Item>) => (
  <View style={styles.list}>
    <PullToRefresh {...list.pull} enabled={canPull}>
      <Cards
        isStale={list.isStale}
        {...cards}
        onNearEnd={list.loadMore}
        onScroll={(event) => {
          list.handleScroll(event);
          onScroll?.(event);
        }}
      />
    </PullToRefresh>
    <ReloadFailed list={list} />
  </View>
);

/**
 * Renders only the rows near the visible part, as there can be thousands of cards. All rows have the same height, so the
 * scroll offset tells which rows are visible. The keys repeat, so that React reuses hidden rows for other cards.
 */
function Cards<Item>(props: CardsProps<Item>) {
  const { items, renderCard, metrics, isDrawn, isStale, onNearEnd, onScroll, onLayout, children, ...scrollProps } =
    props;
  const { numColumns, cardHeight, rowGap, drawDistance } = metrics;
  const [height, setHeight] = useState(0);
  const [topRow, setTopRow] = useState(0);

  const rowHeight = cardHeight + rowGap;
  const rowCount = Math.ceil(items.length / numColumns);
  const visibleRowCount = Math.ceil(height / rowHeight) + 1;
  const overscanRowCount = Math.ceil(drawDistance / rowHeight);
  // Renders the visible rows first, and the rows around them in a second pass.
  const overscan = useDeferredValue(isDrawn && rowCount > 0 ? overscanRowCount : 0, 0);
  const end = Math.min(topRow + visibleRowCount + overscan, rowCount);
  const renderedRows: number[] = [];
  for (let row = Math.max(0, topRow - overscan); isDrawn && row < end; row += 1) renderedRows.push(row);

  const isNearEnd = end === rowCount;
  useEffect(() => {
    if (isNearEnd) onNearEnd();
  }, [isNearEnd, onNearEnd]);

  return (
    <ScrollView
      {...scrollProps}
      style={isStale && STALE_STYLE}
      showsVerticalScrollIndicator={false}
      onLayout={(event) => {
        setHeight(event.nativeEvent.layout.height);
        onLayout?.(event);
      }}
      onScroll={(event) => {
        setTopRow(Math.max(0, Math.floor(event.nativeEvent.contentOffset.y / rowHeight)));
        onScroll?.(event);
      }}
    >
      <View pointerEvents={isStale ? 'none' : 'auto'} style={{ height: rowCount * rowHeight }}>
        {renderedRows.map((row) => (
          <Row key={row % (visibleRowCount + 2 * overscanRowCount)} {...{ row, items, renderCard, metrics }} />
        ))}
      </View>
      {children}
    </ScrollView>
  );
}

type RowProps<Item> = Pick<CardsProps<Item>, 'items' | 'renderCard'> & { row: number; metrics: RowMetrics };

function Row<Item>({ row, items, renderCard, metrics }: RowProps<Item>) {
  const { numColumns, cardHeight, rowGap, itemGap, sidePadding } = metrics;
  const position = { top: row * (cardHeight + rowGap), height: cardHeight };
  return (
    // The fixed size keeps changes in a row from affecting the layout around it.
    <View style={[styles.row, position, { gap: itemGap, paddingHorizontal: sidePadding }]}>
      {items.slice(row * numColumns, (row + 1) * numColumns).map((item, column) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the view is reused for another card
        <Card key={column} item={item} renderCard={renderCard} />
      ))}
    </View>
  );
}

/** Renders again only if its own item has changed. */
function Card<Item>({ item, renderCard }: Pick<CardsProps<Item>, 'renderCard'> & { item: Item }) {
  // Without JSX, the React compiler does not recognise this function as a component.
  'use memo';
  return renderCard(item);
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  row: { position: 'absolute', width: '100%', flexDirection: 'row' },
});
