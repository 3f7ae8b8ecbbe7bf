/** The hint appears this many pixels before the last page is reached. */
const HINT_DISTANCE = 10;
/** All templates open when the user pulls this share of the hint into view. */
const PULLED_SHARE = 0.8;

/** The hint is shown only at the last page, because it lengthens the strip. */
export function getToolPage(offset: number, pageWidth: number, count: number) {
  const page = Math.floor(offset / pageWidth + 0.5);
  const lastPage = count - 1;
  return {
    current: Math.max(0, Math.min(page, lastPage)),
    showsHint: page === lastPage && offset - lastPage * pageWidth >= -HINT_DISTANCE,
  };
}

/** `overshoot`: pixels scrolled beyond the last page. */
export const hasPulledHint = (overshoot: number, hintWidth: number) => overshoot >= PULLED_SHARE * hintWidth;
