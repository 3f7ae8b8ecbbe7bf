import { getPullDistance } from './pullDistance';

it.each([
  ['moves up', -20, 0],
  ['moves down a little', 30, 16.65],
  ['moves twice the threshold', 200, 60],
  ['almost triggers a refresh', 333, 99.9],
  ['triggers a refresh', 334, 100.2],
  ['moves down the whole screen', 2000, 200],
])('returns how far the list moves when the finger %s', (_case, fingerDistance, distance) => {
  expect(getPullDistance(fingerDistance, 100)).toBeCloseTo(distance);
});
