import { rpx } from '../core/theme/rpx';

type SecondsRange = { min: number; max: number };

const LABEL_GAP = rpx(8);
const MIN_MARK_GAP = rpx(6);
/** Seconds between two labels, and between two marks if a mark per second would be too dense. */
const INTERVAL = 5;

/** From 0 at the left end of the ruler to 1 at the right end. */
export const toRulerPosition = (value: number, { min, max }: SecondsRange) =>
  max > min ? (value - min) / (max - min) : 0;

const getMultiplesBetween = ({ min, max }: SecondsRange, interval: number) => {
  const first = Math.floor(min / interval) + 1;
  const count = Math.max(0, Math.ceil(max / interval) - first);
  return Array.from({ length: count }, (_, index) => (first + index) * interval);
};

export function getDurationRulerMarks(range: SecondsRange, width: number) {
  const interval = width / (range.max - range.min) >= MIN_MARK_GAP ? 1 : INTERVAL;
  return [...new Set([range.min, ...getMultiplesBetween(range, interval), range.max])];
}

export const getLabelWidth = (max: number) => Math.max(rpx(64), rpx((String(max).length + 1) * 24));

/** Returns the seconds that get a label. Labels that would overlap are put into further rows. */
export function layoutDurationTicks(range: SecondsRange, width: number) {
  const distance = getLabelWidth(range.max) + LABEL_GAP;
  const getCenter = (value: number) => toRulerPosition(value, range) * width;
  const inner = getMultiplesBetween(range, INTERVAL).filter(
    (value) => getCenter(value) >= distance && width - getCenter(value) >= distance,
  );
  /** The position of the last label in each row. */
  const lastCenters: number[] = [];
  return [...new Set([range.min, ...inner, range.max])].map((value) => {
    const freeRow = lastCenters.findIndex((lastCenter) => getCenter(value) - lastCenter >= distance);
    const row = freeRow < 0 ? lastCenters.length : freeRow;
    lastCenters[row] = getCenter(value);
    return { value, row };
  });
}
