import { push } from 'platform/src/push/push';
import { LoginStorageEvent } from './siblingStores';

const STAMP_LENGTH = 7;

/** Has push messages for the user come to this phone. Once is enough for each user. */
export function bindPushAlias(uid: string) {
  LoginStorageEvent.setString('uid', uid);
  if (!uid || LoginStorageEvent.getString('jgAlias')?.slice(0, -STAMP_LENGTH) === uid) return;
  const stamp = String(Date.now()).slice(-STAMP_LENGTH);
  // Ids with letters, or too long for a number, leave only the time.
  const sequence = Number(uid + stamp);
  push.setAlias(Number.isSafeInteger(sequence) ? sequence : Number(stamp), uid);
  LoginStorageEvent.setString('jgAlias', uid + stamp);
}
