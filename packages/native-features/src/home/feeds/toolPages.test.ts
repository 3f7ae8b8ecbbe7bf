import { getToolPage, hasPulledHint } from './toolPages';

const [PAGE, HINT] = [390, 24];

it.each([
  ['rests on the first of two pages', 0, 2, 0, false],
  ['is halfway to the last page', 195, 2, 1, false],
  ['has nearly reached the last page', 381, 2, 1, true],
  ['is pulled beyond the last page', 410, 2, 1, true],
  ['is pulled to the right on its only page', -11, 1, 0, false],
])('finds the page and the hint of a strip that %s', (_case, offset, count, current, showsHint) => {
  expect(getToolPage(offset, PAGE, count)).toEqual({ current, showsHint });
});

it('the hint counts as pulled when most of it is visible', () => {
  expect([19, 20].map((overshoot) => hasPulledHint(overshoot, HINT))).toEqual([false, true]);
});
