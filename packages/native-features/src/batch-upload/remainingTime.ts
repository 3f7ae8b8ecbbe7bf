/** The last minute counts most for the speed. Older measurements lose their weight. */
const DECAY_MS = 60_000;
/** The first seconds are too short for an estimate. */
const MIN_MEASURED_MS = 2500;
/** The part of a new estimate that is applied at once, so that the displayed time does not jump. */
const SMOOTHING = 0.1;

/** `at`: milliseconds. `sent` and `total`: bytes. */
export type Progress = { at: number; sent: number; total: number };

/** `bytes` were sent in `ms`, both weighted by age. `msLeft`: undefined until there is an estimate. */
export type UploadSpeed = { last: Progress; bytes: number; ms: number; msLeft?: number };

const startMeasuring = (now: Progress): UploadSpeed => ({ last: now, bytes: 0, ms: 0 });

/** Call it about once a second. `speed`: undefined at the start of an upload and after a pause. */
export function updateUploadSpeed(speed: UploadSpeed | undefined, now: Progress): UploadSpeed {
  if (!speed) return startMeasuring(now);
  const elapsed = now.at - speed.last.at;
  const decay = Math.exp(-elapsed / DECAY_MS);
  const bytes = speed.bytes * decay + now.sent - speed.last.sent;
  const ms = speed.ms * decay + elapsed;
  if (ms < MIN_MEASURED_MS || bytes <= 0) return { ...speed, last: now, bytes, ms };
  const estimate = ((now.total - now.sent) * ms) / bytes;
  const expected = speed.msLeft === undefined ? estimate : speed.msLeft - elapsed;
  return { last: now, bytes, ms, msLeft: Math.max(0, expected + (estimate - expected) * SMOOTHING) };
}

/** Like "1分20秒". */
export function formatRemainingTime(ms: number) {
  const seconds = Math.max(1, Math.ceil(ms / 1000));
  const minutes = Math.floor(seconds / 60);
  return `${minutes > 0 ? `${minutes}分` : ''}${seconds % 60}秒`;
}
