import { push } from 'platform/src/push/push';
import { LoginStorageEvent } from './siblingStores';

const TIME_DIGITS = 7;

/** Registers the phone for the user's push messages, unless it already is. */
export function bindPushAlias(uid: string) {
  LoginStorageEvent.setString('uid', uid);
  if (!uid || LoginStorageEvent.getString('jgAlias')?.slice(0, -TIME_DIGITS) === uid) return;
  const time = String(Date.now()).slice(-TIME_DIGITS);
  // Only the time if the id has letters or is too long for a number.
  const sequence = Number(uid + time);
  push.setAlias(Number.isSafeInteger(sequence) ? sequence : Number(time), uid);
  LoginStorageEvent.setString('jgAlias', uid + time);
}
