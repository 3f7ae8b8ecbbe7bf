export type SliderRange = {
  minimumValue: number;
  maximumValue: number;
  /** Counted from the minimum. 0: every value can be chosen. */
  step: number;
};

const FREE_MOVES = 20;

/** Without the noise of sums like 0.1 + 0.2. */
const tidy = (value: number) => Number(value.toPrecision(12));

const clamp = (value: number, low: number, high: number) => Math.max(low, Math.min(value, high));

/** Where a value stands: 0 at the left end, 1 at the right one. */
export function toPosition(value: number, { minimumValue, maximumValue }: SliderRange) {
  const length = maximumValue - minimumValue;
  return length > 0 ? clamp((value - minimumValue) / length, 0, 1) : 0;
}

/** The nearest value that can be chosen at a position. */
export function toValue(position: number, { minimumValue, maximumValue, step }: SliderRange) {
  const distance = clamp(position, 0, 1) * Math.max(maximumValue - minimumValue, 0);
  const stepped = step > 0 ? Math.round(tidy(distance / step)) * step : distance;
  return tidy(Math.min(minimumValue + stepped, Math.max(minimumValue, maximumValue)));
}

/** One move by a screen reader. */
export function moveValue(value: number, direction: 1 | -1, { minimumValue, maximumValue, step }: SliderRange) {
  const move = step || (maximumValue - minimumValue) / FREE_MOVES;
  return tidy(clamp(value + direction * move, minimumValue, maximumValue));
}
