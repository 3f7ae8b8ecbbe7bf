const MIN_PULL_DISTANCE = 5;
const MAX_UPWARD_DISTANCE = 10;
const MAX_SIDEWAYS_DISTANCE = 15;

/** Distance from the point where the finger touched the list. */
export type Movement = { dx: number; dy: number };

/** `undecided`: can still become a pull. `other`: is not a pull, and can't become one. */
export type PullTouch = 'undecided' | 'pull' | 'other';

export function classifyTouch(touch: PullTouch, { dx, dy }: Movement, canPull: boolean): PullTouch {
  if (touch === 'other' || !canPull || dy < -MAX_UPWARD_DISTANCE) return 'other';
  if (touch === 'pull' || (dy > MIN_PULL_DISTANCE && dy > Math.abs(dx))) return 'pull';
  return Math.abs(dx) > MAX_SIDEWAYS_DISTANCE ? 'other' : 'undecided';
}
