import { getSmsCooldown, hasRecentCode, markCodeAsUsed, startSmsCooldown } from './smsCooldown';

const NOW = 1_800_000_000_000;
const PHONE = '13800000000';

it.each([
  ['right after a code', PHONE, 0, 60_000],
  ['during the cooldown', PHONE, 59_000, 1000],
  ['after the cooldown', PHONE, 60_000, 0],
  ['for another number', '13912345678', 0, 0],
  ['when the clock was set back', PHONE, -1000, 0],
])('returns the remaining milliseconds %s', (_case, phone, elapsedMs, expected) => {
  startSmsCooldown('login', PHONE, NOW);
  expect(getSmsCooldown(phone, NOW + elapsedMs)).toBe(expected);
});

it('counts from the newest code of a phone number', () => {
  startSmsCooldown('deletion', PHONE, NOW - 20_000);
  startSmsCooldown('login', PHONE, NOW);
  expect(getSmsCooldown(PHONE, NOW)).toBe(60_000);
});

it('a used code is no recent code, but the phone number still has to wait', () => {
  const now = Date.now();
  startSmsCooldown('login', PHONE, now);
  expect(hasRecentCode('login', PHONE, now)).toBe(true);
  markCodeAsUsed('login', PHONE);
  expect(hasRecentCode('login', PHONE, now)).toBe(false);
  expect(getSmsCooldown(PHONE, now)).toBe(60_000);
});
