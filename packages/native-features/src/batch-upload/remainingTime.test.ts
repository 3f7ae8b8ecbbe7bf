import { formatRemainingTime, type Pace, updatePace } from './remainingTime';

const TOTAL = 120_000;

/** The seconds shown, one for each second of an upload that sends so many bytes in it. */
function watch(bytesPerSecond: number[]) {
  let pace: Pace | undefined;
  let sent = 0;
  return [0, ...bytesPerSecond].map((bytes, second) => {
    sent += bytes;
    pace = updatePace(pace, { at: second * 1000, sent, total: TOTAL });
    return pace.msLeft === undefined ? undefined : Math.round(pace.msLeft / 1000);
  });
}

it('counts down with a steady upload', () => {
  const steady = watch(Array(60).fill(1000));
  expect(steady.slice(0, 6)).toEqual([undefined, undefined, undefined, 117, 116, 115]);
  expect(steady[60]).toBe(60);
});

it.each([
  [
    'a large file tells of its progress every few seconds',
    Array.from({ length: 60 }, (_, index) => (index % 8 === 7 ? 8000 : 0)),
  ],
  ['the connection gets slower', Array.from({ length: 60 }, (_, index) => (index < 20 ? 1500 : 700))],
  ['nothing moves for a while', Array.from({ length: 60 }, (_, index) => (index > 20 && index < 35 ? 0 : 1000))],
])('does not jump when %s', (_case, bytes) => {
  const shown = watch(bytes).filter((seconds) => seconds !== undefined);
  const steps = shown.slice(1).map((seconds, index) => Math.abs(seconds - (shown[index] ?? 0)));
  expect(shown.length).toBeGreaterThan(50);
  expect(Math.max(...steps)).toBeLessThanOrEqual(8);
});

it.each([
  [0, '1秒'],
  [44_200, '45秒'],
  [80_000, '1分20秒'],
  [3_600_000, '60分0秒'],
])('%d ms read %s', (ms, text) => {
  expect(formatRemainingTime(ms)).toBe(text);
});
