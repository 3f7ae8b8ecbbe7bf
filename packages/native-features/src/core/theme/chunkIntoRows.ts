/** The last row can be shorter. */
export const chunkIntoRows = <Item>(list: readonly Item[], size: number) =>
  Array.from({ length: Math.ceil(list.length / size) }, (_, row) => list.slice(row * size, (row + 1) * size));
