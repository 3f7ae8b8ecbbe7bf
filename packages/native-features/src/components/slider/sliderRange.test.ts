import { moveValue, toPosition, toValue } from './sliderRange';

const seconds = { minimumValue: 5, maximumValue: 15, step: 1 };

it.each([
  ['on a step', 0.3, seconds, 8],
  ['between two steps', 0.34, seconds, 8],
  ['beyond the right end', 1.2, seconds, 15],
  ['beyond the left end', -0.2, seconds, 5],
  ['without a rounding error', 0.3, { minimumValue: 0, maximumValue: 1, step: 0.1 }, 0.3],
  ['at a maximum off the steps', 1, { minimumValue: 4, maximumValue: 15, step: 2 }, 15],
  ['without steps', 0.123, { minimumValue: 0, maximumValue: 1000, step: 0 }, 123],
  ['in an empty range', 0.5, { minimumValue: 5, maximumValue: 5, step: 1 }, 5],
])('returns the value %s', (_case, position, range, expected) => {
  expect(toValue(position, range)).toBe(expected);
});

it.each([
  ['in the middle', 10, seconds, 0.5],
  ['above the maximum', 20, seconds, 1],
  ['in an empty range', 5, { ...seconds, maximumValue: 5 }, 0],
])('returns the position of a value %s', (_case, value, range, expected) => {
  expect(toPosition(value, range)).toBe(expected);
});

it.each([
  ['up', 8, 1, seconds, 9],
  ['up at the maximum', 15, 1, seconds, 15],
  ['down at the minimum', 5, -1, seconds, 5],
  ['up without steps', 0, 1, { minimumValue: 0, maximumValue: 60, step: 0 }, 3],
] as const)('a screen reader moves the value %s', (_case, value, direction, range, expected) => {
  expect(moveValue(value, direction, range)).toBe(expected);
});
