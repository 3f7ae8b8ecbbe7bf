import { memo, type ReactNode, type Ref, useDeferredValue, useEffect, useState } from 'react';
import { ScrollView, type ScrollViewInstance, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { PortfolioCard } from './PortfolioCard';
import type { PortfolioItem } from './portfolioItem';
import type { PortfolioMetrics } from './portfolioMetrics';

type GridContent = { items: readonly PortfolioItem[]; metrics: PortfolioMetrics; showsCategory: boolean };

type PortfolioGridProps = GridContent &
  ScrollViewProps & {
    ref?: Ref<ScrollViewInstance>;
    /** False: its place is kept, but nobody can see it. */
    isDrawn: boolean;
    /** The last works are in reach without a scroll. */
    onNearEnd: () => void;
    /** Below the works. */
    children: ReactNode;
  };

/**
 * Thousands of works in a few rows of views. Rows are equally high, so the drawn ones follow from the offset alone,
 * and one that leaves at the top comes back at the bottom with other works.
 */
export function PortfolioGrid(props: PortfolioGridProps) {
  const { items, metrics, showsCategory, isDrawn, onNearEnd, onScroll, children, ...scrollProps } = props;
  const { numColumns, cardTotalHeight, drawDistance } = metrics;
  const [height, setHeight] = useState(0);
  const [topRow, setTopRow] = useState(0);

  const rowCount = Math.ceil(items.length / numColumns);
  // What can be seen comes first, the rows beyond after it.
  const margin = useDeferredValue(rowCount > 0 ? drawDistance : 0, 0);
  const drawnCount = Math.ceil((height + 2 * margin) / cardTotalHeight) + 1;
  const drawnRows = Array.from({ length: drawnCount }, (_, index) => topRow + index).filter((row) => row < rowCount);

  const isNearEnd = topRow + drawnCount >= rowCount;
  useEffect(() => {
    if (isNearEnd) onNearEnd();
  }, [isNearEnd, onNearEnd]);

  return (
    <ScrollView
      {...scrollProps}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      onScroll={(event) => {
        const start = event.nativeEvent.contentOffset.y - margin;
        setTopRow(Math.max(0, Math.floor(start / cardTotalHeight)));
        onScroll?.(event);
      }}
    >
      <View style={{ height: rowCount * cardTotalHeight }}>
        {(isDrawn ? drawnRows : []).map((row) => (
          <Row key={row % drawnCount} row={row} items={items} metrics={metrics} showsCategory={showsCategory} />
        ))}
      </View>
      {children}
    </ScrollView>
  );
}

const Row = memo(function Row({ row, items, metrics, showsCategory }: GridContent & { row: number }) {
  const { numColumns, cardTotalHeight, gridItemWidth, gridItemHeight, gap, padding } = metrics;
  return (
    // Of a fixed size, so that what changes in it moves nothing else.
    <View style={[styles.row, { top: row * cardTotalHeight, height: gridItemHeight, paddingHorizontal: padding, gap }]}>
      {items.slice(row * numColumns, (row + 1) * numColumns).map((item, column) => (
        <PortfolioCard
          // biome-ignore lint/suspicious/noArrayIndexKey: the view stays and gets another work
          key={column}
          item={item}
          cardWidth={gridItemWidth}
          cardHeight={gridItemHeight}
          showsCategory={showsCategory}
        />
      ))}
    </View>
  );
});

const styles = StyleSheet.create({ row: { position: 'absolute', width: '100%', flexDirection: 'row' } });
