import { appStorage } from '../../core/keyValueStores';

const KEY = 'authorizationAgreedDate';

const toLocalDay = (date: Date) =>
  [
    String(date.getFullYear()).padStart(4, '0'),
    String(date.getMonth() + 1).padStart(2, '0'),
    String(date.getDate()).padStart(2, '0'),
  ].join('-');

/** The user agrees to the processing of picked media for one day at a time. */
export function hasAgreedToday(now = new Date()) {
  const agreedOn = appStorage.getString(KEY);
  if (agreedOn === toLocalDay(now)) return true;
  if (agreedOn !== undefined) appStorage.delete(KEY);
  return false;
}

export const agreeForToday = (now = new Date()) => appStorage.set(KEY, toLocalDay(now));
