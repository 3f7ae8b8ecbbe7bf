/**
 * Transitions that end by themselves, like a sheet sliding away. Work that would make one stutter waits until
 * none runs. Endless animations are no transitions: whoever waited for them would wait for ever.
 */
let running = 0;
const waiting = new Set<() => void>();

/** Call the returned function when the transition is over. */
export function beginInteraction() {
  let ended = false;
  running += 1;
  return () => {
    if (ended) return;
    ended = true;
    running -= 1;
    if (running > 0) return;
    const ready = [...waiting];
    waiting.clear();
    for (const task of ready) task();
  };
}

/** Runs the task once no transition runs, at the earliest after the current code. */
export function runAfterInteractions(task: () => void) {
  let cancelled = false;
  const run = () => {
    if (cancelled) return;
    if (running > 0) waiting.add(run);
    else task();
  };
  queueMicrotask(run);
  return {
    cancel() {
      cancelled = true;
      waiting.delete(run);
    },
  };
}
