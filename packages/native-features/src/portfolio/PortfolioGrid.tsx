import { memo, type ReactNode, type Ref, useEffect, useState } from 'react';
import { ScrollView, type ScrollViewInstance, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { PortfolioCard } from './PortfolioCard';
import type { PortfolioItem } from './portfolioItem';
import type { PortfolioMetrics } from './portfolioMetrics';

type GridContent = { items: readonly PortfolioItem[]; metrics: PortfolioMetrics; showsCategory: boolean };

type PortfolioGridProps = GridContent &
  ScrollViewProps & {
    ref?: Ref<ScrollViewInstance>;
    /** The last works come near. */
    onEndReached?: () => void;
    /** Below the works. */
    children: ReactNode;
  };

/**
 * Thousands of works in a few rows of views. Rows are equally high, so the drawn ones follow from the offset alone,
 * and one that leaves at the top comes back at the bottom with other works.
 */
export function PortfolioGrid(props: PortfolioGridProps) {
  const { items, metrics, showsCategory, onEndReached, onScroll, children, ...scrollProps } = props;
  const { numColumns, cardTotalHeight, drawDistance } = metrics;
  const [height, setHeight] = useState(0);
  const [topRow, setTopRow] = useState(0);

  const rowCount = Math.ceil(items.length / numColumns);
  const drawnCount = Math.ceil((height + 2 * drawDistance) / cardTotalHeight) + 1;
  const drawnRows = Array.from({ length: drawnCount }, (_, index) => topRow + index).filter((row) => row < rowCount);

  const isNearEnd = topRow + drawnCount >= rowCount;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the end may still be near after new works came
  useEffect(() => {
    if (isNearEnd) onEndReached?.();
  }, [isNearEnd, onEndReached, items]);

  return (
    <ScrollView
      {...scrollProps}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      onScroll={(event) => {
        const start = event.nativeEvent.contentOffset.y - drawDistance;
        setTopRow(Math.max(0, Math.floor(start / cardTotalHeight)));
        onScroll?.(event);
      }}
    >
      <View style={{ height: rowCount * cardTotalHeight }}>
        {drawnRows.map((row) => (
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
    <View style={[styles.row, { top: row * cardTotalHeight, left: padding, gap }]}>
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

const styles = StyleSheet.create({ row: { position: 'absolute', flexDirection: 'row' } });
