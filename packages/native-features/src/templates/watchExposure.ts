/** Cards that fly past were not seen. */
const SEEN_MS = 300;

/**
 * Returns a function that is told which cards are in view, as often as one likes. It reports each one that stays for a
 * moment, and once more when it comes back.
 */
export function watchExposure(report: (id: number) => void) {
  const inView = new Map<number, ReturnType<typeof setTimeout>>();
  return (ids: readonly number[]) => {
    for (const [id, timer] of inView) {
      if (ids.includes(id)) continue;
      clearTimeout(timer);
      inView.delete(id);
    }
    for (const id of ids) {
      if (!inView.has(id)) inView.set(id, setTimeout(report, SEEN_MS, id));
    }
  };
}
