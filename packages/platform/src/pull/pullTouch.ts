const START_DOWNWARD = 5;
const GIVE_UP_UPWARD = 10;
const GIVE_UP_SIDEWAYS = 15;

/** Where the finger is, seen from where it touched the list. */
export type Travel = { dx: number; dy: number };

/** A touch is open until it turns out to be a pull, or to be none for good. */
export type PullTouch = 'open' | 'pull' | 'other';

export function nextPullTouch(touch: PullTouch, { dx, dy }: Travel, canPull: boolean): PullTouch {
  if (touch === 'other' || !canPull || dy < -GIVE_UP_UPWARD) return 'other';
  if (touch === 'pull' || (dy > START_DOWNWARD && dy > Math.abs(dx))) return 'pull';
  return Math.abs(dx) > GIVE_UP_SIDEWAYS ? 'other' : 'open';
}
