import { storage } from '../core/kept/keyValueStores';
import { parseRecord } from '../core/values/records';

const PAUSE_MS = 60_000;
const SENT = 'sent';

/** Until when each number has to wait, also over a restart. */
const readPauses = (now: number) =>
  Object.entries(parseRecord(storage('smsCodes').getString(SENT))).filter(
    // A clock that was set back keeps nobody waiting.
    ([, end]) => Number(end) > now && Number(end) <= now + PAUSE_MS,
  );

/** A number gets one code a minute at most, whichever page wants it. 0: it can have one. */
export function getPause(phone: string, now: number) {
  const end = readPauses(now).find(([known]) => known === phone)?.[1];
  return end === undefined ? 0 : Number(end) - now;
}

export function noteCode(phone: string, now: number) {
  const pauses = { ...Object.fromEntries(readPauses(now)), [phone]: now + PAUSE_MS };
  storage('smsCodes').set(SENT, JSON.stringify(pauses));
}
