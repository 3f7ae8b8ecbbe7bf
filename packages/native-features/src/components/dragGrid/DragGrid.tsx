import { DragArea } from 'platform/src/dragArea/DragArea';
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { appEventBus } from '../../core/appEvents';
import { PressableDebounce } from '../PressableDebounce';
import { type Grid, moveEntry, toPlace, toPoint } from './gridPlaces';
import { useDragging } from './useDragging';

const LONG_PRESS_MS = 300;
const GLIDE_MS = 180;
const LAST = 'last';

const endDrag = () => appEventBus.emit('ImageDragEnd');

type DragGridProps<Item extends { id: string }> = {
  items: readonly Item[];
  columns: number;
  renderItem: (item: Item, index: number) => ReactNode;
  /** Lies on the tile and takes its own presses. */
  renderControl?: (item: Item, index: number) => ReactNode;
  getLabel: (item: Item, index: number) => string;
  onPress: (item: Item) => void;
  /** Receives the new order when a tile is dropped, be it where it was. */
  onReorder: (items: Item[]) => void;
  /** Stays behind the last tile. */
  lastTile?: ReactNode;
};

/** Square tiles that a long press picks up, to drag them into another order. The page stands still meanwhile. */
export function DragGrid<Item extends { id: string }>({
  items,
  columns,
  renderItem,
  renderControl,
  getLabel,
  onPress,
  onReorder,
  lastTile,
}: DragGridProps<Item>) {
  const [width, setWidth] = useState(0);
  const grid: Grid = { columns, cell: width / columns, count: items.length };
  // While a tile is dragged the others already stand in the order that a drop would make.
  const [order, setOrder] = useState<readonly Item[] | null>(null);
  const shown = order ?? items;
  const [corners] = useState(() => new Map<string, Animated.ValueXY>());
  /** Where a tile stands. It glides there by itself, unless the finger holds it. */
  const cornerOf = (id: string, place: number) => {
    const corner = corners.get(id) ?? new Animated.ValueXY(toPoint(place, grid));
    corners.set(id, corner);
    return corner;
  };

  // The grid goes with its last tile, and the page around it must scroll again.
  useEffect(() => endDrag, []);

  const { heldKey, tileHandlers, areaHandlers } = useDragging<string>({
    onPickUp() {
      setOrder(items);
      appEventBus.emit('ImageDragStart');
    },
    onMove(id, distance) {
      const start = toPoint(
        items.findIndex((item) => item.id === id),
        grid,
      );
      const corner = { x: start.x + distance.x, y: start.y + distance.y };
      corners.get(id)?.setValue(corner);
      const from = shown.findIndex((item) => item.id === id);
      const to = toPlace(corner, grid);
      if (from !== to) setOrder(moveEntry(shown, from, to));
    },
    onDrop() {
      onReorder([...shown]);
      setOrder(null);
      endDrag();
    },
  });

  const rows = Math.ceil((items.length + (lastTile ? 1 : 0)) / columns);
  return (
    <DragArea
      {...areaHandlers}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={{ height: rows * grid.cell }}
    >
      {width > 0
        ? items.map((item, index) => (
            <Tile
              key={item.id}
              corner={cornerOf(item.id, index)}
              place={shown.indexOf(item)}
              grid={grid}
              isHeld={item.id === heldKey}
            >
              <PressableDebounce
                accessibilityRole="button"
                accessibilityLabel={getLabel(item, index)}
                delayLongPress={LONG_PRESS_MS}
                onPress={() => onPress(item)}
                {...tileHandlers(item.id)}
                style={styles.fill}
              >
                {renderItem(item, index)}
              </PressableDebounce>
              {renderControl?.(item, index)}
            </Tile>
          ))
        : null}
      {width > 0 && lastTile ? (
        <Tile corner={cornerOf(LAST, items.length)} place={items.length} grid={grid}>
          {lastTile}
        </Tile>
      ) : null}
    </DragArea>
  );
}

type TileProps = { corner: Animated.ValueXY; place: number; grid: Grid; isHeld?: boolean; children: ReactNode };

function Tile({ corner, place, grid, isHeld = false, children }: TileProps) {
  const { x, y } = toPoint(place, grid);
  useEffect(() => {
    if (isHeld) return;
    const glide = Animated.timing(corner, { toValue: { x, y }, duration: GLIDE_MS, useNativeDriver: true });
    glide.start();
    return glide.stop;
  }, [corner, x, y, isHeld]);

  return (
    <Animated.View
      style={[
        styles.tile,
        { width: grid.cell, height: grid.cell },
        isHeld && styles.held,
        { transform: [...corner.getTranslateTransform(), { scale: isHeld ? 1.08 : 1 }] },
      ]}
    >
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  tile: { position: 'absolute', top: 0, left: 0 },
  held: { zIndex: 1, elevation: 8, opacity: 0.9 },
  fill: { flex: 1 },
});
