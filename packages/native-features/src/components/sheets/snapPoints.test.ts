import { CLOSED, chooseSnapIndex } from './snapPoints';

const heights = [200, 500];

it.each([
  ['stays where it was hardly moved from', { shownHeight: 470, velocity: 0 }, 1],
  ['goes to the nearest stop', { shownHeight: 300, velocity: 0 }, 0],
  ['follows a flick down', { shownHeight: 450, velocity: 0.8 }, 0],
  ['follows a flick up', { shownHeight: 250, velocity: -0.8 }, 1],
  ['closes below half of its lowest stop', { shownHeight: 90, velocity: 0 }, CLOSED],
  ['closes after a strong flick from the top', { shownHeight: 480, velocity: 3 }, CLOSED],
  ['rests at its lowest stop when it must not close', { shownHeight: 90, velocity: 2, canClose: false }, 0],
])('a released sheet %s', (_case, release, expected) => {
  expect(chooseSnapIndex({ heights, canClose: true, ...release })).toBe(expected);
});
