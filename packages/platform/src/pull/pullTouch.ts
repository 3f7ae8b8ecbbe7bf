const MIN_PULL = 5;
const MAX_UP = 10;
const MAX_SIDEWAYS = 15;

/** Distance from the point where the finger touched the list. */
export type Movement = { dx: number; dy: number };

/** `open`: can still become a pull. `other`: is no pull, whatever the finger does next. */
export type PullTouch = 'open' | 'pull' | 'other';

export function classifyTouch(touch: PullTouch, { dx, dy }: Movement, canPull: boolean): PullTouch {
  if (touch === 'other' || !canPull || dy < -MAX_UP) return 'other';
  if (touch === 'pull' || (dy > MIN_PULL && dy > Math.abs(dx))) return 'pull';
  return Math.abs(dx) > MAX_SIDEWAYS ? 'other' : 'open';
}
