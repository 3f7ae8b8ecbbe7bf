/** Pixels, or a share of the window's height like "50%". */
export type SnapPoint = number | `${number}%`;

/** The index of a closed sheet. */
export const CLOSED = -1;

/** A released sheet is treated as if it had continued for this time at the finger's speed. */
const FLICK_MS = 150;

export const toHeight = (point: SnapPoint, windowHeight: number) =>
  typeof point === 'number' ? point : (windowHeight * Number.parseFloat(point)) / 100;

type Release = {
  /** The heights of the snap points, lowest first. */
  heights: readonly number[];
  visibleHeight: number;
  /** Pixels per millisecond, downwards. */
  velocity: number;
  canClose: boolean;
};

/** Returns the snap point that a released sheet moves to. */
export function chooseSnapIndex({ heights, visibleHeight, velocity, canClose }: Release) {
  const targetHeight = visibleHeight - velocity * FLICK_MS;
  const [lowest = 0] = heights;
  if (canClose && targetHeight < lowest / 2) return CLOSED;
  const distances = heights.map((height) => Math.abs(height - targetHeight));
  return distances.indexOf(Math.min(...distances));
}
