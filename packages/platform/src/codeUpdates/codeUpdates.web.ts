import type { CodeUpdates } from './codeUpdates.types';

/** Browsers always load the newest code. */
export const codeUpdates: CodeUpdates = { currentHash: '', start: () => {} };
