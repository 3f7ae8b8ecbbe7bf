import { setImmediate as waitForNode } from 'node:timers/promises';

type Timer = { id: number; dueAt: number; intervalMs: number; run: () => void };

const SystemDate = Date;
const startedAt = SystemDate.now();
const timers = new Map<number, Timer>();
/** Work outside the simulated phone. The phone's clock stops until all of it has ended. */
const externalOperations = new Set<Promise<unknown>>();
let time = 0;
let lastId = 0;

/** Uncaught errors. */
export const errors: unknown[] = [];

/** Milliseconds since the app started. Only `advanceClock` moves the time, so the machine's speed doesn't matter. */
export const now = () => time;

export function addTimer(run: () => void, ms: unknown = 0, isRepeating = false) {
  const delayMs = Math.max(Number(ms) || 0, isRepeating ? 1 : 0);
  lastId += 1;
  timers.set(lastId, { id: lastId, dueAt: time + delayMs, intervalMs: isRepeating ? delayMs : 0, run });
  return lastId;
}
export const removeTimer = (id: number) => void timers.delete(id);

/** Stops the phone's clock while the machine works for the phone, for example sends a request. */
export async function withClockStopped<Result>(operation: Promise<Result>) {
  externalOperations.add(operation);
  try {
    return await operation;
  } finally {
    externalOperations.delete(operation);
  }
}

/** Returns false if no timer is due until `end`. */
function runNextTimer(end: number) {
  const [next] = [...timers.values()].sort((a, b) => a.dueAt - b.dueAt || a.id - b.id);
  if (!next || next.dueAt > end) return false;
  time = Math.max(time, next.dueAt);
  if (next.intervalMs) next.dueAt = time + next.intervalMs;
  else timers.delete(next.id);
  try {
    next.run();
  } catch (error) {
    errors.push(error);
  }
  return true;
}

/** Advances the clock by `ms`, or only until `isDone`. Returns the last result of `isDone`. */
export async function advanceClock(ms: number, isDone: () => boolean = () => false) {
  const end = time + ms;
  for (;;) {
    await waitForNode();
    if (isDone()) return true;
    if (externalOperations.size > 0) await Promise.race(externalOperations).catch(() => {});
    else if (!runNextTimer(end)) break;
  }
  time = end;
  return isDone();
}

type Callback = (...args: unknown[]) => void;

Object.assign(globalThis, {
  setTimeout: (callback: Callback, ms?: number, ...args: unknown[]) => addTimer(() => callback(...args), ms),
  setInterval: (callback: Callback, ms?: number, ...args: unknown[]) => addTimer(() => callback(...args), ms, true),
  setImmediate: (callback: Callback, ...args: unknown[]) => addTimer(() => callback(...args)),
  requestAnimationFrame: (callback: Callback) => addTimer(() => callback(time), 16),
  requestIdleCallback: (callback: Callback) =>
    addTimer(() => callback({ didTimeout: false, timeRemaining: () => 50 }), 1),
  queueMicrotask: (callback: Callback) => void Promise.resolve().then(() => callback()),
  nativePerformanceNow: now,
  clearTimeout: removeTimer,
  clearInterval: removeTimer,
  clearImmediate: removeTimer,
  cancelAnimationFrame: removeTimer,
  cancelIdleCallback: removeTimer,
  Date: class extends SystemDate {
    constructor(...args: []) {
      super(...((args.length > 0 ? args : [startedAt + time]) as []));
    }
    static override now = () => startedAt + time;
  },
});
