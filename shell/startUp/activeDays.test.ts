import { countDay } from './activeDays';

it.each([
  ['the first start', undefined, { active: 1, time: 'Wed Dec 17 2025' }],
  ['another start that day', { active: 3, time: 'Wed Dec 17 2025' }, { active: 3, time: 'Wed Dec 17 2025' }],
  ['a later day', { active: 3, time: 'Sun Nov 30 2025' }, { active: 4, time: 'Wed Dec 17 2025' }],
  ['a lost count', { time: 'Tue Dec 16 2025' }, { active: 1, time: 'Wed Dec 17 2025' }],
  ['a clock set back', { active: 3, time: 'Thu Dec 18 2025' }, { active: 3, time: 'Thu Dec 18 2025' }],
  ['an unreadable date', { active: 3, time: '17.12.2025' }, { active: 3, time: '17.12.2025' }],
])('days with a start, after %s', (_case, known, expected) => {
  expect(countDay(known, new Date(2025, 11, 17, 8))).toEqual(expected);
});
