import { buildInfo } from '../device/buildInfo';
import { codeUpdates } from './codeUpdates';

/** Tells the code that runs from any other that ran on this device before. */
export const runningCode = `${buildInfo.appVersionCode} ${codeUpdates.currentHash}`;
