/** How long a card must be visible to count as seen. */
const MIN_VISIBLE_MS = 300;

/**
 * Returns a function to call with the ids of all visible cards whenever they change. Reports a card once it has been
 * visible long enough, and again when it returns.
 */
export function createExposureTracker(report: (id: number) => void) {
  const timers = new Map<number, ReturnType<typeof setTimeout>>();
  return (ids: readonly number[]) => {
    for (const [id, timer] of timers) {
      if (ids.includes(id)) continue;
      clearTimeout(timer);
      timers.delete(id);
    }
    for (const id of ids) {
      if (!timers.has(id)) timers.set(id, setTimeout(report, MIN_VISIBLE_MS, id));
    }
  };
}
