/** A browser sums up a whole part in a few milliseconds; reading it in pieces would take longer. */
export const STEP_BYTES = 5 * 1024 * 1024;
