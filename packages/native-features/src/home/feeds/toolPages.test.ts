import { getToolPage, isPulledOpen } from './toolPages';

const [PAGE, HINT] = [390, 24];

it.each([
  ['rests on the first of two pages', 0, 2, 0, false],
  ['is halfway to the last page', 195, 2, 1, false],
  ['has nearly reached it', 381, 2, 1, true],
  ['is pulled beyond it', 410, 2, 1, true],
  ['is pulled back before the only page', -11, 1, 0, false],
])('a strip that %s', (_case, offset, count, current, showsHint) => {
  expect(getToolPage(offset, PAGE, count)).toEqual({ current, showsHint });
});

it('opens the templates when most of the hint is in sight', () => {
  expect([19, 20].map((overshoot) => isPulledOpen(overshoot, HINT))).toEqual([false, true]);
});
