/** A length, or a share of the window's height like "50%". */
export type SnapPoint = number | `${number}%`;

/** The index of a sheet that is closed. */
export const CLOSED = -1;

/** How long a flick carries a sheet on at the finger's last speed. */
const FLICK_MS = 150;

export const toHeight = (point: SnapPoint, windowHeight: number) =>
  typeof point === 'number' ? point : (windowHeight * Number.parseFloat(point)) / 100;

type Release = {
  /** The heights at which the sheet may rest, lowest first. */
  heights: readonly number[];
  shownHeight: number;
  /** Pixels per millisecond, downwards. */
  velocity: number;
  canClose: boolean;
};

/** Where a sheet goes when the finger lets go of it. */
export function chooseSnapIndex({ heights, shownHeight, velocity, canClose }: Release) {
  const aim = shownHeight - velocity * FLICK_MS;
  const [lowest = 0] = heights;
  if (canClose && aim < lowest / 2) return CLOSED;
  const distances = heights.map((height) => Math.abs(height - aim));
  return distances.indexOf(Math.min(...distances));
}
