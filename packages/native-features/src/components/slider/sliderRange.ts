export type SliderRange = {
  minimumValue: number;
  maximumValue: number;
  /** Valid values are a whole number of steps above the minimum. 0: any value is valid. */
  step: number;
};

/** Without a `step`, a screen reader needs this number of actions to move from the minimum to the maximum. */
const ACTIONS_PER_RANGE = 20;

/** Removes rounding errors like that of 0.1 + 0.2. */
const removeRoundingError = (value: number) => Number(value.toPrecision(12));

const clamp = (value: number, low: number, high: number) => Math.max(low, Math.min(value, high));

/** Returns 0 for the left end, 1 for the right end. */
export function toPosition(value: number, { minimumValue, maximumValue }: SliderRange) {
  const length = maximumValue - minimumValue;
  return length > 0 ? clamp((value - minimumValue) / length, 0, 1) : 0;
}

/** Returns the valid value that is nearest to the position. */
export function toValue(position: number, { minimumValue, maximumValue, step }: SliderRange) {
  const distance = clamp(position, 0, 1) * Math.max(maximumValue - minimumValue, 0);
  const stepped = step > 0 ? Math.round(removeRoundingError(distance / step)) * step : distance;
  return removeRoundingError(Math.min(minimumValue + stepped, Math.max(minimumValue, maximumValue)));
}

/** Returns the value after one screen reader action. */
export function moveValue(value: number, direction: 1 | -1, { minimumValue, maximumValue, step }: SliderRange) {
  const move = step || (maximumValue - minimumValue) / ACTIONS_PER_RANGE;
  return removeRoundingError(clamp(value + direction * move, minimumValue, maximumValue));
}
