import { CLOSED, chooseSnapIndex } from './snapPoints';

const heights = [200, 500];

it.each([
  ['returns to its snap point after a short drag', { visibleHeight: 470, velocity: 0 }, 1],
  ['moves to the nearest snap point', { visibleHeight: 300, velocity: 0 }, 0],
  ['follows a flick down', { visibleHeight: 450, velocity: 0.8 }, 0],
  ['follows a flick up', { visibleHeight: 250, velocity: -0.8 }, 1],
  ['closes below half of its lowest snap point', { visibleHeight: 90, velocity: 0 }, CLOSED],
  ['closes after a fast flick from the top', { visibleHeight: 480, velocity: 3 }, CLOSED],
  ['moves to its lowest snap point if it can’t close', { visibleHeight: 90, velocity: 2, canClose: false }, 0],
])('a released sheet %s', (_case, release, expected) => {
  expect(chooseSnapIndex({ heights, canClose: true, ...release })).toBe(expected);
});
