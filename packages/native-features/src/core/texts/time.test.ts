import { formatTime, videoDurationMsToTime, videoDurationToMs } from './time';

it.each([
  [-5, '00:01'],
  [0.5, '00:01'],
  [59.9, '00:59'],
  [61, '01:01'],
  [6000, '100:00'],
])('formats %s seconds as %s', (seconds, expected) => {
  expect(formatTime(seconds)).toBe(expected);
});

it.each([
  [999, '00:00'],
  [1499, '00:01'],
  [1500, '00:02'],
  [59_500, '01:00'],
])('formats %s milliseconds as %s', (ms, expected) => {
  expect(videoDurationMsToTime(ms)).toBe(expected);
});

it.each([
  ['01:30', undefined, 90_000],
  ['01:30', 2, 180_000],
  ['1:02:03', undefined, 62_000],
  ['90', undefined, 600_000],
  ['', undefined, 600_000],
])('converts “%s” times %s to %s milliseconds', (text, factor, expected) => {
  expect(videoDurationToMs(text, factor)).toBe(expected);
});
