import * as Crypto from 'expo-crypto';
import { Platform } from 'react-native';
import { openKeyValue } from '../keyValue/keyValue';
import { askMaker } from '../makerService/makerService';
import { noteStatisticsEvent } from './noteEvent';

export type StatisticsConfig = {
  app_key: string;
  project_name: string;
  is_visitor: string;
  channel: string;
  versionCode: number;
  versionName: string;
};

const ids = openKeyValue('statistics');

/** Every request carries them in its headers, and the service refuses headers that are too long. */
const LONGEST_ID = 64;

function keptId(name: string, make: () => string) {
  const kept = ids.getString(name);
  if (kept && kept.length <= LONGEST_ID) return kept;
  const id = make();
  ids.set(name, id);
  return id;
}

const makeNumericId = () =>
  Array.from(Crypto.getRandomBytes(12), (byte) => String(byte % 10))
    .join('')
    .replace(/^0/, '1');

let config: StatisticsConfig | null = null;
let passId = '';
let headerInfo = '';

/**
 * A swipe posts dozens of events. One request for all of them spares the phone's radio and the frame under the thumb.
 */
const SEND_AFTER_MS = 1000;
const waitingEvents: Record<string, unknown>[] = [];

const sendEvents = () =>
  // A lost event costs a number in a report, never the flow that posted it.
  askMaker('statistics/events', { events: waitingEvents.splice(0), project: config?.project_name }).catch(() => {});

/** The maker's statistics platform: device and user ids, and events. */
export const statistics = {
  configure(next: StatisticsConfig) {
    config = next;
  },
  /** Collects the device's ids; until it was called `getHeaderInfo` has nothing to say. */
  async createHeaderInfo() {
    headerInfo = JSON.stringify({
      header: {
        ua: Platform.OS === 'web' ? navigator.userAgent : `${Platform.OS} ${Platform.Version}`,
        oaid: keptId('oaid', Crypto.randomUUID),
        android_id: keptId('android_id', () => Crypto.randomUUID().slice(-12)),
        local_id: { imei: '', wmac: '' },
      },
    });
  },
  getHeaderInfo: async () => headerInfo,
  uuidString: async () => keptId('uuid', Crypto.randomUUID),
  getDorqUid: async () => keptId('uid', makeNumericId),
  getOaid: async () => keptId('oaid', Crypto.randomUUID),
  getAndroidId: async () => keptId('android_id', () => Crypto.randomUUID().slice(-12)),
  setPassId(next: string) {
    passId = next;
  },
  newPropEvent(event: Record<string, unknown>) {
    noteStatisticsEvent(event);
    if (waitingEvents.push({ ...event, passId }) === 1) setTimeout(sendEvents, SEND_AFTER_MS);
  },
};
