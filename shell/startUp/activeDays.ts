import { AppConfigStorageEvent } from 'native-features/src/core/storage/keyValueStores';
import { type Infer, number, optional, read, record, text } from 'native-features/src/core/utils/schema';

/** `active`: on how many days the app was started. `time`: the last of them, like "Wed Dec 17 2025". */
const activeDays = record({ active: optional(number), time: text });
type ActiveDays = Infer<typeof activeDays>;

const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];

// Not every JavaScript engine can parse the output of `toDateString`.
function parseDay(text: string) {
  const [, month = '', day, year] = text.split(' ');
  const index = MONTHS.indexOf(month);
  return index < 0 ? Number.NaN : new Date(Number(year), index, Number(day)).getTime();
}

/** Counts nothing when the clock was set back. */
export function countActiveDay(saved: ActiveDays | undefined, now: Date): ActiveDays {
  const today = now.toDateString();
  if (!saved) return { active: 1, time: today };
  const isLaterDay = saved.time !== today && now.getTime() > parseDay(saved.time);
  return isLaterDay ? { active: (saved.active ?? 0) + 1, time: today } : saved;
}

export function initUserActive() {
  try {
    const saved = read(activeDays, AppConfigStorageEvent.getString('userActive'));
    const updated = countActiveDay(saved, new Date());
    if (updated !== saved) AppConfigStorageEvent.setString('userActive', updated);
  } catch (error) {
    console.warn('The active day could not be counted', error);
  }
}
