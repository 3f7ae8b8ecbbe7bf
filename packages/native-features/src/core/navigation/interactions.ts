// Delays tasks until running transitions have ended, like that of a closing sheet, as the tasks would make them stutter.
// Don't register endless animations: the tasks would never start.

/** Number of running transitions. */
let runningCount = 0;
const waitingTasks = new Set<() => void>();

/** Returns the function to call when the transition has ended. */
export function beginInteraction() {
  let hasEnded = false;
  runningCount += 1;
  return () => {
    if (hasEnded) return;
    hasEnded = true;
    runningCount -= 1;
    if (runningCount > 0) return;
    const ready = [...waitingTasks];
    waitingTasks.clear();
    for (const task of ready) task();
  };
}

/** Runs the task when no transition is running, but never before this function returns. */
export function runAfterInteractions(task: () => void) {
  let isCancelled = false;
  const run = () => {
    if (isCancelled) return;
    if (runningCount > 0) waitingTasks.add(run);
    else task();
  };
  queueMicrotask(run);
  return {
    cancel() {
      isCancelled = true;
      waitingTasks.delete(run);
    },
  };
}
