import { countActiveDay } from './activeDays';

it.each([
  ['the first start', undefined, { active: 1, time: 'Wed Dec 17 2025' }],
  ['another start on the same day', { active: 3, time: 'Wed Dec 17 2025' }, { active: 3, time: 'Wed Dec 17 2025' }],
  ['a start on a later day', { active: 3, time: 'Sun Nov 30 2025' }, { active: 4, time: 'Wed Dec 17 2025' }],
  ['a start without a saved count', { time: 'Tue Dec 16 2025' }, { active: 1, time: 'Wed Dec 17 2025' }],
  [
    'a start after the clock was set back',
    { active: 3, time: 'Thu Dec 18 2025' },
    { active: 3, time: 'Thu Dec 18 2025' },
  ],
  ['a start with an unreadable saved date', { active: 3, time: '17.12.2025' }, { active: 3, time: '17.12.2025' }],
])('updates the active days at %s', (_case, saved, expected) => {
  expect(countActiveDay(saved, new Date(2025, 11, 17, 8))).toEqual(expected);
});
