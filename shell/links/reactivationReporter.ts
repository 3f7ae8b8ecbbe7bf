import type { ReactivationReport, ValidReactivation } from './reactivationLinks';

const DEDUPE_WINDOW_MS = 1000;

/** Reports with the same key are duplicates. */
export const getReactivationEventKey = ({ pathname, params, report }: ValidReactivation) =>
  JSON.stringify({ pathname, storyStyle: params.storyStyle, report });

/** Drops duplicates within a second. Reports wait for `markReady`, as they need the ids of the device. */
export function createReactivationReporter(emit: (report: ReactivationReport) => void) {
  const pending = new Map<string, ReactivationReport>();
  const emittedAt = new Map<string, number>();
  let isReady = false;

  function send(report: ReactivationReport, key: string, now: number) {
    emittedAt.set(key, now);
    emit(report);
  }

  return {
    report(report: ReactivationReport, key: string) {
      const now = Date.now();
      for (const [emittedKey, at] of emittedAt) if (now - at >= DEDUPE_WINDOW_MS) emittedAt.delete(emittedKey);
      if (pending.has(key) || emittedAt.has(key)) return;
      if (isReady) send(report, key, now);
      else pending.set(key, report);
    },
    markReady() {
      isReady = true;
      const now = Date.now();
      for (const [key, report] of pending) send(report, key, now);
      pending.clear();
    },
  };
}
