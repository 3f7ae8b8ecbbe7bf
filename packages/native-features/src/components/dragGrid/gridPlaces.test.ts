import { toPlace } from './gridPlaces';

// Four columns of 90, with six tiles: the second row is half full.
const GRID = { columns: 4, cell: 90, count: 6 };

it.each([
  ['where it was', { x: 90, y: 0 }, 1],
  ['more than half way to the next', { x: 140, y: 10 }, 2],
  ['in the next row', { x: 5, y: 60 }, 4],
  ['left and above of everything', { x: -200, y: -200 }, 0],
  ['right of the row', { x: 900, y: 0 }, 3],
  ['on the free places', { x: 270, y: 90 }, 5],
  ['far below', { x: 0, y: 900 }, 4],
])('a tile that is dropped %s', (_case, corner, place) => {
  expect(toPlace(corner, GRID)).toBe(place);
});
