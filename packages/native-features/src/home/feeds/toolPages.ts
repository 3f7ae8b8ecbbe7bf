/** How far the last page may still be from its place when the hint behind it appears. */
const NEARLY_THERE = 10;
const PULLED_SHARE = 0.8;

/** The page in front, and whether the hint stands behind the last one: nowhere else may it add to the length. */
export function getToolPage(offset: number, pageWidth: number, count: number) {
  const page = Math.floor(offset / pageWidth + 0.5);
  const last = count - 1;
  return {
    current: Math.max(0, Math.min(page, last)),
    showsHint: page === last && offset - last * pageWidth >= -NEARLY_THERE,
  };
}

/** `overshoot` is the way beyond the last page. */
export const isPulledOpen = (overshoot: number, hintWidth: number) => overshoot >= PULLED_SHARE * hintWidth;
