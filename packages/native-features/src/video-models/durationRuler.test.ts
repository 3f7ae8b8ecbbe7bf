import { getDurationRulerMarks, layoutDurationTicks } from './durationRuler';

/** The width of the ruler in a sheet, in design units. */
const WIDTH = 688;

it.each([
  [4, 15, 12, [[4, 10, 15]]],
  [4, 12, 9, [[4, 5, 10, 12]]],
  [10, 30, 21, [[10, 15, 20, 25, 30]]],
  [
    2,
    60,
    59,
    [
      [2, 10, 20, 30, 40, 50, 60],
      [15, 25, 35, 45],
    ],
  ],
  [5, 5, 1, [[5]]],
])('a ruler from %s to %s seconds has %s marks and its labels in rows', (min, max, marks, labels) => {
  expect(getDurationRulerMarks({ min, max }, WIDTH)).toHaveLength(marks);
  const ticks = layoutDurationTicks({ min, max }, WIDTH);
  expect(labels.map((_, row) => ticks.filter((tick) => tick.row === row).map(({ value }) => value))).toEqual(labels);
  expect(ticks).toHaveLength(labels.flat().length);
});

it('marks only every fifth second of a long range', () => {
  expect(getDurationRulerMarks({ min: 5, max: 180 }, WIDTH)).toHaveLength(36);
  const ticks = layoutDurationTicks({ min: 5, max: 180 }, WIDTH);
  expect(ticks.filter(({ row }) => row === 0).map(({ value }) => value)).toEqual([5, 35, 65, 95, 125, 180]);
  expect(Math.max(...ticks.map(({ row }) => row))).toBe(5);
});
