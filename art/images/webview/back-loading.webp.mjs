/*
 * Builds the loading animation with a see-through white line.
 */
import { drawFrames } from './loadingFrames.mjs';

export { frameMs } from './loadingFrames.mjs';
export const frames = drawFrames('#FFFFFF2E');
