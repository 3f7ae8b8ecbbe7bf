const INITIAL_DAMPING = 0.6;
const FINAL_DAMPING = 0.3;

/** Returns how far the list moves with the finger. The resistance grows with the distance. */
export function getPullDistance(fingerDistance: number, refreshThreshold: number) {
  const maxPullDistance = 2 * refreshThreshold;
  const distance = Math.max(fingerDistance, 0);
  const progress = Math.min(distance / maxPullDistance, 1);
  const damping = INITIAL_DAMPING - progress * (INITIAL_DAMPING - FINAL_DAMPING);
  return Math.min(distance * damping, maxPullDistance);
}
