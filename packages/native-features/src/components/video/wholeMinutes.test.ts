import { toWholeMinutes } from './wholeMinutes';

it.each([
  ['00:45', '1'],
  ['03:00', '3'],
  ['03:01', '4'],
  ['1:02:00', '62'],
  ['1:02:03', '63'],
  ['45', '45'],
  ['未知', '未知'],
])('%s is %s minutes', (duration, expected) => {
  expect(toWholeMinutes(duration)).toBe(expected);
});
