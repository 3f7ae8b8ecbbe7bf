import { rpx } from '../core/theme/rpx';

type Ends = { min: number; max: number };

const LABEL_GAP = rpx(8);
const DENSEST = rpx(6);
/** Labels stand at every fifth second, and marks too where single seconds would be too dense. */
const INTERVAL = 5;

/** Where a duration stands on the ruler: 0 at its left end, 1 at the right one. */
export const toRulerPosition = (value: number, { min, max }: Ends) => (max > min ? (value - min) / (max - min) : 0);

const multiplesBetween = ({ min, max }: Ends, interval: number) => {
  const first = Math.floor(min / interval) + 1;
  const count = Math.max(0, Math.ceil(max / interval) - first);
  return Array.from({ length: count }, (_, index) => (first + index) * interval);
};

/** The durations with a mark, on a ruler of that width. */
export function getDurationRulerMarks(ends: Ends, width: number) {
  const interval = width / (ends.max - ends.min) >= DENSEST ? 1 : INTERVAL;
  return [...new Set([ends.min, ...multiplesBetween(ends, interval), ends.max])];
}

export const getLabelWidth = (max: number) => Math.max(rpx(64), rpx((String(max).length + 1) * 24));

/** The durations with a label, and the row it stands in: none touches another. Those of the ends always stay. */
export function layoutDurationTicks(ends: Ends, width: number) {
  const distance = getLabelWidth(ends.max) + LABEL_GAP;
  const centreOf = (value: number) => toRulerPosition(value, ends) * width;
  const inner = multiplesBetween(ends, INTERVAL).filter(
    (value) => centreOf(value) >= distance && width - centreOf(value) >= distance,
  );
  /** Where the last label of each row stands. */
  const rows: number[] = [];
  return [...new Set([ends.min, ...inner, ends.max])].map((value) => {
    const free = rows.findIndex((last) => centreOf(value) - last >= distance);
    const row = free < 0 ? rows.length : free;
    rows[row] = centreOf(value);
    return { value, row };
  });
}
