/** Runs at once and then drops calls until the interval is over. There is no late call. */
export function _usThrottle<Arguments extends unknown[]>(action: (...given: Arguments) => unknown, interval: number) {
  let lastRun = 0;
  return (...given: Arguments) => {
    const now = Date.now();
    if (now - lastRun < interval) return;
    lastRun = now;
    action(...given);
  };
}
