import { formatRemainingTime, type UploadSpeed, updateUploadSpeed } from './remainingTime';

const TOTAL = 120_000;

/** `bytesPerSecond`: one entry for each second of the upload. */
function getShownSeconds(bytesPerSecond: number[]) {
  let speed: UploadSpeed | undefined;
  let sent = 0;
  return [0, ...bytesPerSecond].map((bytes, second) => {
    sent += bytes;
    speed = updateUploadSpeed(speed, { at: second * 1000, sent, total: TOTAL });
    return speed.msLeft === undefined ? undefined : Math.round(speed.msLeft / 1000);
  });
}

it('counts down during a steady upload', () => {
  const steady = getShownSeconds(Array(60).fill(1000));
  expect(steady.slice(0, 6)).toEqual([undefined, undefined, undefined, 117, 116, 115]);
  expect(steady[60]).toBe(60);
});

it.each([
  [
    'a large file only reports its progress every few seconds',
    Array.from({ length: 60 }, (_, index) => (index % 8 === 7 ? 8000 : 0)),
  ],
  ['the connection gets slower', Array.from({ length: 60 }, (_, index) => (index < 20 ? 1500 : 700))],
  ['the upload stalls for a while', Array.from({ length: 60 }, (_, index) => (index > 20 && index < 35 ? 0 : 1000))],
])('does not jump when %s', (_case, bytes) => {
  const shown = getShownSeconds(bytes).filter((seconds) => seconds !== undefined);
  const steps = shown.slice(1).map((seconds, index) => Math.abs(seconds - (shown[index] ?? 0)));
  expect(shown.length).toBeGreaterThan(50);
  expect(Math.max(...steps)).toBeLessThanOrEqual(8);
});

it.each([
  [0, '1秒'],
  [44_200, '45秒'],
  [80_000, '1分20秒'],
  [3_600_000, '60分0秒'],
])('formats %d ms as %s', (ms, text) => {
  expect(formatRemainingTime(ms)).toBe(text);
});
