import { appStorage } from '../../core/storage/keyValueStores';
import { toLocalDay } from '../../core/texts/time';

const KEY = 'authorizationAgreedDate';

/** The user's consent to AI processing is valid for one day. */
export function hasAgreedToday(now = new Date()) {
  const agreedOn = appStorage.getString(KEY);
  if (agreedOn === toLocalDay(now)) return true;
  if (agreedOn !== undefined) appStorage.delete(KEY);
  return false;
}

export const saveConsent = (now = new Date()) => appStorage.set(KEY, toLocalDay(now));
