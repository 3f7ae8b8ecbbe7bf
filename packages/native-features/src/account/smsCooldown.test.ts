import { getSmsCooldown, startSmsCooldown } from './smsCooldown';

const NOW = 1_800_000_000_000;
const PHONE = '13800000000';

it.each([
  ['at once', PHONE, 0, 60_000],
  ['within the minute', PHONE, 59_000, 1000],
  ['after it', PHONE, 60_000, 0],
  ['for another number', '13912345678', 0, 0],
  ['when the clock was set back', PHONE, -1000, 0],
])('a further code %s', (_case, phone, later, pause) => {
  startSmsCooldown('login', PHONE, NOW);
  expect(getSmsCooldown(phone, NOW + later)).toBe(pause);
});

it('the newest code of a number decides how long it waits', () => {
  startSmsCooldown('deletion', PHONE, NOW - 20_000);
  startSmsCooldown('login', PHONE, NOW);
  expect(getSmsCooldown(PHONE, NOW)).toBe(60_000);
});
