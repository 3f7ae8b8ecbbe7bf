import { type ReactNode, type Ref, useDeferredValue, useEffect, useState } from 'react';
import { ScrollView, type ScrollViewInstance, type ScrollViewProps, StyleSheet, View } from 'react-native';
import type { usePagedList } from '../core/requests/usePagedList';
import { PullToRefresh } from './pullToRefresh/PullToRefresh';
import { ReloadFailed } from './ReloadFailed';

/** The look of cards that others are about to take the place of. */
export const STALE_STYLE = { opacity: 0.4 };

type RowMetrics = { numColumns: number; cardHeight: number; rowGap: number; itemGap: number; sidePadding: number };

type CardsProps<Item> = ScrollViewProps & {
  ref?: Ref<ScrollViewInstance>;
  items: readonly Item[];
  renderCard: (item: Item) => ReactNode;
  metrics: RowMetrics & { drawDistance: number };
  /** False: its place is kept, but nobody can see it. */
  isDrawn: boolean;
  /** Others are on their way: these can't be pressed. */
  isOutdated: boolean;
  /** The last cards are in reach without a scroll. */
  onNearEnd: () => void;
  /** Below the cards. */
  children: ReactNode;
};

type CardGridProps<Item> = Omit<CardsProps<Item>, 'onNearEnd' | 'isOutdated'> & {
  list: Pick<
    ReturnType<typeof usePagedList>,
    'pull' | 'loadMore' | 'followScroll' | 'isOutdated' | 'hasReloadFailed' | 'retry'
  >;
  canPull?: boolean;
};

/** A long list as cards. It is pulled to load anew, and loads more by itself. */
export const CardGrid = <Item,>({ list, canPull = true, onScroll, ...cards }: CardGridProps<Item>) => (
  <View style={styles.list}>
    <PullToRefresh {...list.pull} enabled={canPull}>
      <Cards
        isOutdated={list.isOutdated}
        {...cards}
        onNearEnd={list.loadMore}
        onScroll={(event) => {
          list.followScroll(event);
          onScroll?.(event);
        }}
      />
    </PullToRefresh>
    <ReloadFailed list={list} />
  </View>
);

/**
 * Thousands of cards in a few rows of views. Rows are equally high, so the drawn ones follow from the offset alone,
 * and one that leaves at the top comes back at the bottom with other cards.
 */
function Cards<Item>(props: CardsProps<Item>) {
  const { items, renderCard, metrics, isDrawn, isOutdated, onNearEnd, onScroll, onLayout, children, ...scrollProps } =
    props;
  const { numColumns, cardHeight, rowGap, drawDistance } = metrics;
  const [height, setHeight] = useState(0);
  const [topRow, setTopRow] = useState(0);

  const rowHeight = cardHeight + rowGap;
  const rowCount = Math.ceil(items.length / numColumns);
  const rowsInView = Math.ceil(height / rowHeight) + 1;
  const rowsBeyond = Math.ceil(drawDistance / rowHeight);
  // What can be seen comes first, the rows beyond after it.
  const margin = useDeferredValue(isDrawn && rowCount > 0 ? rowsBeyond : 0, 0);
  const end = Math.min(topRow + rowsInView + margin, rowCount);
  const drawnRows: number[] = [];
  for (let row = Math.max(0, topRow - margin); isDrawn && row < end; row += 1) drawnRows.push(row);

  const isNearEnd = end === rowCount;
  useEffect(() => {
    if (isNearEnd) onNearEnd();
  }, [isNearEnd, onNearEnd]);

  return (
    <ScrollView
      {...scrollProps}
      style={isOutdated && STALE_STYLE}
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
      <View pointerEvents={isOutdated ? 'none' : 'auto'} style={{ height: rowCount * rowHeight }}>
        {drawnRows.map((row) => (
          <Row key={row % (rowsInView + 2 * rowsBeyond)} {...{ row, items, renderCard, metrics }} />
        ))}
      </View>
      {children}
    </ScrollView>
  );
}

type RowProps<Item> = Pick<CardsProps<Item>, 'items' | 'renderCard'> & { row: number; metrics: RowMetrics };

function Row<Item>({ row, items, renderCard, metrics }: RowProps<Item>) {
  const { numColumns, cardHeight, rowGap, itemGap, sidePadding } = metrics;
  const place = { top: row * (cardHeight + rowGap), height: cardHeight };
  return (
    // Of a fixed size, so that what changes in it moves nothing else.
    <View style={[styles.row, place, { gap: itemGap, paddingHorizontal: sidePadding }]}>
      {items.slice(row * numColumns, (row + 1) * numColumns).map((item, column) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the view stays and gets another card
        <Card key={column} item={item} renderCard={renderCard} />
      ))}
    </View>
  );
}

/** A list that has changed draws only the cards that have. */
function Card<Item>({ item, renderCard }: Pick<CardsProps<Item>, 'renderCard'> & { item: Item }) {
  // The compiler knows a component by the elements in it, and here are none.
  'use memo';
  return renderCard(item);
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  row: { position: 'absolute', width: '100%', flexDirection: 'row' },
});
