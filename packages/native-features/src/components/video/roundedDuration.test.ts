import { formatRoundedDuration } from './roundedDuration';

it.each([
  ['00:18', '18秒'],
  ['03:00', '3分钟'],
  ['03:01', '4分钟'],
  ['1:02:00', '62分钟'],
  ['1:02:03', '63分钟'],
  ['45', '45分钟'],
  ['未知', '未知分钟'],
])('formats %s as %s', (duration, expected) => {
  expect(formatRoundedDuration(duration)).toBe(expected);
});
