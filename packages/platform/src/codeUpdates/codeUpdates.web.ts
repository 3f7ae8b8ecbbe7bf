import type { CodeUpdates } from './codeUpdates.types';

/** A browser loads the newest code by itself. */
export const codeUpdates: CodeUpdates = { currentHash: '', start: () => {} };
