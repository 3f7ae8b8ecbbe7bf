import { pullDistance } from './pullDistance';

it.each([
  ['back above its start', -20, 0],
  ['a little', 30, 16.65],
  ['twice the threshold', 200, 60],
  ['just short of a refresh', 333, 99.9],
  ['far enough for a refresh', 334, 100.2],
  ['down the whole screen', 2000, 200],
])('a finger that went %s moves the list', (_case, travel, distance) => {
  expect(pullDistance(travel, 100)).toBeCloseTo(distance);
});
