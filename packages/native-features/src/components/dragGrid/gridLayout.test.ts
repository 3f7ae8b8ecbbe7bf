import { findNearestIndex } from './gridLayout';

// Four columns of 90, with six tiles: the second row is half full.
const GRID = { columns: 4, cellSize: 90, count: 6 };

it.each([
  ['on its own cell', { x: 90, y: 0 }, 1],
  ['more than halfway to the next cell', { x: 140, y: 10 }, 2],
  ['in the next row', { x: 5, y: 60 }, 4],
  ['beyond the top left corner', { x: -200, y: -200 }, 0],
  ['beyond the right edge', { x: 900, y: 0 }, 3],
  ['on an empty cell', { x: 270, y: 90 }, 5],
  ['below the grid', { x: 0, y: 900 }, 4],
])('finds the index for a tile dropped %s', (_case, position, index) => {
  expect(findNearestIndex(position, GRID)).toBe(index);
});
