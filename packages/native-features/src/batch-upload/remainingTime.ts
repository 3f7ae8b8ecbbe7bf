/** The last minute says most about the next one. */
const MEMORY_MS = 60_000;
/** Before that the first bytes say nothing about the rest. */
const SETTLING_MS = 2500;
/** How much of a new estimate counts at once, so that the time shown does not jump. */
const CORRECTION = 0.1;

export type Progress = { at: number; sent: number; total: number };

/** How fast an upload has been, the longer ago the less it counts. */
export type Pace = { last: Progress; bytes: number; ms: number; msLeft?: number };

const startPace = (now: Progress): Pace => ({ last: now, bytes: 0, ms: 0 });

/** Call it about once a second, with no pace at the start of an upload and after a break. */
export function updatePace(pace: Pace | undefined, now: Progress): Pace {
  if (!pace) return startPace(now);
  const passed = now.at - pace.last.at;
  const fading = Math.exp(-passed / MEMORY_MS);
  const bytes = pace.bytes * fading + now.sent - pace.last.sent;
  const ms = pace.ms * fading + passed;
  if (ms < SETTLING_MS || bytes <= 0) return { ...pace, last: now, bytes, ms };
  const estimate = ((now.total - now.sent) * ms) / bytes;
  const expected = pace.msLeft === undefined ? estimate : pace.msLeft - passed;
  return { last: now, bytes, ms, msLeft: Math.max(0, expected + (estimate - expected) * CORRECTION) };
}

/** Like "1分20秒". */
export function formatRemainingTime(ms: number) {
  const seconds = Math.max(1, Math.ceil(ms / 1000));
  const minutes = Math.floor(seconds / 60);
  return `${minutes > 0 ? `${minutes}分` : ''}${seconds % 60}秒`;
}
