import { AppConfigStorageEvent } from 'native-features/src/core/storage/keyValueStores';
import { type Infer, number, optional, read, record, text } from 'native-features/src/core/utils/schema';

/** On how many days the app was started, and the last of them, as in "Wed Dec 17 2025". */
const activeDays = record({ active: optional(number), time: text });
type ActiveDays = Infer<typeof activeDays>;

const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];

// Not every JavaScript engine reads back the text that its own dates write.
function startOfDay(text: string) {
  const [, month = '', day, year] = text.split(' ');
  const index = MONTHS.indexOf(month);
  return index < 0 ? Number.NaN : new Date(Number(year), index, Number(day)).getTime();
}

/** A clock that was set back counts nothing. */
export function countDay(known: ActiveDays | undefined, now: Date): ActiveDays {
  const today = now.toDateString();
  if (!known) return { active: 1, time: today };
  const isLaterDay = known.time !== today && now.getTime() > startOfDay(known.time);
  return isLaterDay ? { active: (known.active ?? 0) + 1, time: today } : known;
}

export function initUserActive() {
  try {
    const known = read(activeDays, AppConfigStorageEvent.getString('userActive'));
    const counted = countDay(known, new Date());
    if (counted !== known) AppConfigStorageEvent.setString('userActive', counted);
  } catch (error) {
    console.warn('The day was not counted', error);
  }
}
