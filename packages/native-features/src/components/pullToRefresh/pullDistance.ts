const INITIAL_DAMPING = 0.6;
const FINAL_DAMPING = 0.3;

/** How far a list has moved when the finger has travelled that far: the further, the harder it pulls. */
export function pullDistance(travel: number, refreshThreshold: number) {
  const maxPullDistance = 2 * refreshThreshold;
  const down = Math.max(travel, 0);
  const progress = Math.min(down / maxPullDistance, 1);
  const damping = INITIAL_DAMPING - progress * (INITIAL_DAMPING - FINAL_DAMPING);
  return Math.min(down * damping, maxPullDistance);
}
