import { isNarrower } from './isNarrower';

const OPEN = { width: 720, height: 800 };
const OPEN_SMALL = { width: 597, height: 640 };
const OPEN_WIDE = { width: 841, height: 701 };
const FOLDED = { width: 360, height: 800 };
const FOLDED_LARGE = { width: 411, height: 960 };
const TABLET = { width: 600, height: 960 };
const ROTATED_TABLET = { width: 960, height: 600 };

it.each([
  ['folding a phone', OPEN, FOLDED, true],
  ['folding a small phone', OPEN_SMALL, FOLDED, true],
  ['folding a phone that opens into a wide display', OPEN_WIDE, FOLDED_LARGE, true],
  ['selecting a larger display size in the settings', FOLDED_LARGE, FOLDED, true],
  ['unfolding a phone', FOLDED, OPEN, false],
  ['rotating a tablet', ROTATED_TABLET, TABLET, false],
  ['a start on the folded phone', FOLDED, FOLDED, false],
])('after %s', (_case, displayAtStart, display, expected) => {
  expect(isNarrower(display, displayAtStart)).toBe(expected);
});
