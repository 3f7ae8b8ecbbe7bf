/** Browsers process a whole part in a few milliseconds. Reading it in smaller steps would take longer. */
export const CHECKSUM_STEP_BYTES = 5 * 1024 * 1024;
