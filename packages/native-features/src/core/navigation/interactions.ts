/**
 * Running transitions, like a closing sheet. Tasks that would make them stutter wait until they have ended. Don't
 * register endless animations, as the tasks would never start.
 */
let runningCount = 0;
const waiting = new Set<() => void>();

/** Returns the function to call when the transition has ended. */
export function beginInteraction() {
  let hasEnded = false;
  runningCount += 1;
  return () => {
    if (hasEnded) return;
    hasEnded = true;
    runningCount -= 1;
    if (runningCount > 0) return;
    const ready = [...waiting];
    waiting.clear();
    for (const task of ready) task();
  };
}

/** Runs the task when no transition is running, but never before this function returns. */
export function runAfterInteractions(task: () => void) {
  let isCancelled = false;
  const run = () => {
    if (isCancelled) return;
    if (runningCount > 0) waiting.add(run);
    else task();
  };
  queueMicrotask(run);
  return {
    cancel() {
      isCancelled = true;
      waiting.delete(run);
    },
  };
}
