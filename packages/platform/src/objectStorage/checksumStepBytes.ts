/** How much is read and processed at once. Larger steps would make the app stutter. */
export const CHECKSUM_STEP_BYTES = 128 * 1024;
