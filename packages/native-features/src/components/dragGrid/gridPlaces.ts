/** A list in which one entry has moved to another place. */
export function moveEntry<Entry>(list: readonly Entry[], from: number, to: number) {
  const moved = [...list];
  moved.splice(to, 0, ...moved.splice(from, 1));
  return moved;
}

export type Grid = { columns: number; cell: number; count: number };

/** The left upper corner of a place. */
export const toPoint = (place: number, { columns, cell }: Grid) => ({
  x: (place % columns) * cell,
  y: Math.floor(place / columns) * cell,
});

const limit = (value: number, max: number) => Math.min(Math.max(value, 0), max);

/** The place that a tile with that corner covers most. */
export function toPlace({ x, y }: { x: number; y: number }, { columns, cell, count }: Grid) {
  const rows = Math.ceil(count / columns);
  const row = limit(Math.round(y / cell), rows - 1);
  return limit(row * columns + limit(Math.round(x / cell), columns - 1), count - 1);
}
