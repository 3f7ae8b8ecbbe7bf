import { setImmediate as breathe } from 'node:timers/promises';

type Timer = { id: number; at: number; everyMs: number; run: () => void };

const SystemDate = Date;
const startedAt = SystemDate.now();
const underWay = new Set<Promise<unknown>>();
const timers = new Map<number, Timer>();
let time = 0;
let lastId = 0;

/** What nobody caught, wherever it happened. */
export const errors: unknown[] = [];

/** Milliseconds since the app started. They pass only while somebody waits, however slow the machine is. */
export const now = () => time;

export function addTimer(run: () => void, ms: unknown = 0, repeats = false) {
  const delay = Math.max(Number(ms) || 0, repeats ? 1 : 0);
  lastId += 1;
  timers.set(lastId, { id: lastId, at: time + delay, everyMs: repeats ? delay : 0, run });
  return lastId;
}
export const removeTimer = (id: number) => void timers.delete(id);

/** What the machine does for the phone takes none of its time. */
export async function untimed<Result>(work: Promise<Result>) {
  underWay.add(work);
  try {
    return await work;
  } finally {
    underWay.delete(work);
  }
}

function runNext(end: number) {
  const [next] = [...timers.values()].sort((one, other) => one.at - other.at || one.id - other.id);
  if (!next || next.at > end) return false;
  time = Math.max(time, next.at);
  if (next.everyMs) next.at = time + next.everyMs;
  else timers.delete(next.id);
  try {
    next.run();
  } catch (error) {
    errors.push(error);
  }
  return true;
}

/** Lets time pass, at most until something holds. Returns whether it does. */
export async function passTime(ms: number, holds: () => boolean = () => false) {
  const end = time + ms;
  for (;;) {
    await breathe();
    if (holds()) return true;
    if (underWay.size > 0) await Promise.race(underWay).catch(() => {});
    else if (!runNext(end)) break;
  }
  time = end;
  return holds();
}

type Run = (...args: unknown[]) => void;

Object.assign(globalThis, {
  setTimeout: (run: Run, ms?: number, ...args: unknown[]) => addTimer(() => run(...args), ms),
  setInterval: (run: Run, ms?: number, ...args: unknown[]) => addTimer(() => run(...args), ms, true),
  setImmediate: (run: Run, ...args: unknown[]) => addTimer(() => run(...args)),
  requestAnimationFrame: (run: Run) => addTimer(() => run(time), 16),
  requestIdleCallback: (run: Run) => addTimer(() => run({ didTimeout: false, timeRemaining: () => 50 }), 1),
  queueMicrotask: (run: Run) => void Promise.resolve().then(() => run()),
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
