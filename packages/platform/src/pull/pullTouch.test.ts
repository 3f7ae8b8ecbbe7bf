import { classifyTouch } from './pullTouch';

it.each([
  ['is undecided while the finger trembles', 'undecided', { dx: 3, dy: 5 }, true, 'undecided'],
  ['is a pull when dragged down from the top', 'undecided', { dx: 3, dy: 6 }, true, 'pull'],
  ['is no pull when dragged down inside the list', 'undecided', { dx: 0, dy: 60 }, false, 'other'],
  ['is no pull when dragged up', 'undecided', { dx: 0, dy: -11 }, true, 'other'],
  ['is no pull when swiped to the side', 'undecided', { dx: -16, dy: 9 }, true, 'other'],
  ['is no pull when a swipe to the side turns down', 'other', { dx: 20, dy: 90 }, true, 'other'],
  ['remains a pull when it drifts to the side', 'pull', { dx: 90, dy: 40 }, true, 'pull'],
  ['is no longer a pull when it goes back up', 'pull', { dx: 0, dy: -11 }, true, 'other'],
  ['is no longer a pull when the list has scrolled', 'pull', { dx: 0, dy: 40 }, false, 'other'],
] as const)('a touch %s', (_case, touch, movement, canPull, next) => {
  expect(classifyTouch(touch, movement, canPull)).toBe(next);
});
