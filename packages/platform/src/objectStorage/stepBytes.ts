/** How much of a file is summed up at a time. More would be felt under the thumb. */
export const STEP_BYTES = 128 * 1024;
