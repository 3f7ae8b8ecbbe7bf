import { buildInfo } from '../device/buildInfo';
import { codeUpdates } from './codeUpdates';

/** Different for every version of the app's code, including downloaded updates. */
export const codeVersion = `${buildInfo.appVersionCode} ${codeUpdates.currentHash}`;
