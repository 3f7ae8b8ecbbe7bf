import { buildRecord } from '../device/buildRecord';
import { codeUpdates } from './codeUpdates';

/** Tells the code that runs from any other that ran on this device before. */
export const runningCode = `${buildRecord.appVersionCode} ${codeUpdates.currentHash}`;
