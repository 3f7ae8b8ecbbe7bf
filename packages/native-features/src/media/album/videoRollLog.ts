import { gallery } from 'platform/src/gallery/gallery';
import { create } from 'zustand';

const MAX_LOGS = 500;

/** Only values that JSON can contain. */
type LogData = { [name: string]: string | number | boolean | undefined };
type VideoRollLog = { id: number; timestamp: number; step: string; message: string; data: LogData };

/** The log of the video album during a stress test, oldest first. */
export const useVideoRollLogStore = create<{ logs: VideoRollLog[]; stressTestEnabled: boolean }>()(() => ({
  logs: [],
  stressTestEnabled: false,
}));

let lastId = 0;

export function logVideoRoll(step: string, message: string, data: LogData) {
  if (!useVideoRollLogStore.getState().stressTestEnabled) return;
  lastId += 1;
  const log = { id: lastId, timestamp: Date.now(), step, message, data };
  useVideoRollLogStore.setState(({ logs }) => ({ logs: [...logs, log].slice(-MAX_LOGS) }));
}

const STRESS_REQUESTS = 200;

/** Sends many requests to the album at once and logs how many have failed. */
export async function stressAlbum() {
  if (!useVideoRollLogStore.getState().stressTestEnabled) return;
  const access = await gallery.getAccess('video');
  const startedAt = Date.now();
  const results = await Promise.allSettled(
    Array.from({ length: STRESS_REQUESTS }, () => gallery.listAssets({ kind: 'video', offset: 0, limit: 30 })),
  );
  const failed = results.filter(({ status }) => status === 'rejected').length;
  logVideoRoll('并发请求', `${STRESS_REQUESTS}次相册请求已完成`, { access, failed, ms: Date.now() - startedAt });
}

/** In the phone's time zone, for example "09:05:03.007". */
export function toTimeOfDay(timestamp: number) {
  const date = new Date(timestamp);
  return `${date.toTimeString().slice(0, 8)}.${String(date.getMilliseconds()).padStart(3, '0')}`;
}

export const getLogsAsString = (logs: readonly VideoRollLog[]) =>
  logs
    .map(
      ({ timestamp, step, message, data }) =>
        `[${toTimeOfDay(timestamp)}] [${step}] ${message} | ${JSON.stringify(data)}`,
    )
    .join('\n');
