import * as Crypto from 'expo-crypto';
import { Platform } from 'react-native';
import { openKeyValue } from '../keyValue/keyValue';
import { postToMaker } from '../makerService/makerService';
import { recordStatisticsEvent } from './recordEvent';

export type StatisticsConfig = {
  app_key: string;
  project_name: string;
  is_visitor: string;
  channel: string;
  versionCode: number;
  versionName: string;
};

const ids = openKeyValue('statistics');

/** The headers of every request include the ids, and the service rejects headers that are too long. */
const MAX_ID_LENGTH = 64;

function getId(name: string, createId: () => string) {
  const saved = ids.getString(name);
  if (saved && saved.length <= MAX_ID_LENGTH) return saved;
  const id = createId();
  ids.set(name, id);
  return id;
}

const createNumericId = () =>
  Array.from(Crypto.getRandomBytes(12), (byte) => String(byte % 10))
    .join('')
    .replace(/^0/, '1');

let config: StatisticsConfig | null = null;
let passId = '';
let headerInfo = '';

/** A swipe creates dozens of events. Sending them together saves battery and keeps the animation smooth. */
const SEND_DELAY_MS = 1000;
const pendingEvents: Record<string, unknown>[] = [];

const sendEvents = () =>
  // A lost event does no harm, so errors are ignored.
  postToMaker('statistics/events', { events: pendingEvents.splice(0), project: config?.project_name }).catch(() => {});

/** The maker's statistics platform: device and user ids, and events. */
export const statistics = {
  configure(next: StatisticsConfig) {
    config = next;
  },
  /** Call it before `getHeaderInfo`, which returns an empty text until then. */
  async createHeaderInfo() {
    headerInfo = JSON.stringify({
      header: {
        ua: Platform.OS === 'web' ? navigator.userAgent : `${Platform.OS} ${Platform.Version}`,
        oaid: getId('oaid', Crypto.randomUUID),
        android_id: getId('android_id', () => Crypto.randomUUID().slice(-12)),
        local_id: { imei: '', wmac: '' },
      },
    });
  },
  getHeaderInfo: async () => headerInfo,
  uuidString: async () => getId('uuid', Crypto.randomUUID),
  getDorqUid: async () => getId('uid', createNumericId),
  getOaid: async () => getId('oaid', Crypto.randomUUID),
  getAndroidId: async () => getId('android_id', () => Crypto.randomUUID().slice(-12)),
  setPassId(next: string) {
    passId = next;
  },
  newPropEvent(event: Record<string, unknown>) {
    recordStatisticsEvent(event);
    if (pendingEvents.push({ ...event, passId }) === 1) setTimeout(sendEvents, SEND_DELAY_MS);
  },
};
