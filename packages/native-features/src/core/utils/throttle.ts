/** Runs the first call at once, and drops all others until the interval is over. */
export function _usThrottle<Arguments extends unknown[]>(action: (...args: Arguments) => unknown, intervalMs: number) {
  let lastRunAt = 0;
  return (...args: Arguments) => {
    const now = Date.now();
    if (now - lastRunAt < intervalMs) return;
    lastRunAt = now;
    action(...args);
  };
}
