/** Returns a copy of the list with one entry moved to another index. */
export function moveEntry<Entry>(list: readonly Entry[], from: number, to: number) {
  const moved = [...list];
  moved.splice(to, 0, ...moved.splice(from, 1));
  return moved;
}

export type Grid = { columns: number; cellSize: number; count: number };

/** Returns the top left corner of a cell. */
export const getCellPosition = (index: number, { columns, cellSize }: Grid) => ({
  x: (index % columns) * cellSize,
  y: Math.floor(index / columns) * cellSize,
});

const clamp = (value: number, max: number) => Math.min(Math.max(value, 0), max);

/** Returns the index of the cell that a tile at this position covers most. */
export function findNearestIndex({ x, y }: { x: number; y: number }, { columns, cellSize, count }: Grid) {
  const rows = Math.ceil(count / columns);
  const row = clamp(Math.round(y / cellSize), rows - 1);
  return clamp(row * columns + clamp(Math.round(x / cellSize), columns - 1), count - 1);
}
