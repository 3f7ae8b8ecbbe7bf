import { nextPullTouch } from './pullTouch';

it.each([
  ['a finger that trembles', 'open', { dx: 3, dy: 5 }, true, 'open'],
  ['a drag down from the top', 'open', { dx: 3, dy: 6 }, true, 'pull'],
  ['a drag down inside the list', 'open', { dx: 0, dy: 60 }, false, 'other'],
  ['a drag up', 'open', { dx: 0, dy: -11 }, true, 'other'],
  ['a swipe to the side', 'open', { dx: -16, dy: 9 }, true, 'other'],
  ['a swipe that turns downward', 'other', { dx: 20, dy: 90 }, true, 'other'],
  ['a pull that drifts to the side', 'pull', { dx: 90, dy: 40 }, true, 'pull'],
  ['a pull taken back', 'pull', { dx: 0, dy: -11 }, true, 'other'],
  ['a pull of a list that scrolled away', 'pull', { dx: 0, dy: 40 }, false, 'other'],
] as const)('%s', (_case, touch, travel, canPull, next) => {
  expect(nextPullTouch(touch, travel, canPull)).toBe(next);
});
