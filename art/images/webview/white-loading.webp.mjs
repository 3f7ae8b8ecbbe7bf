/*
 * Builds the loading animation with a see-through black line.
 */
import { drawFrames } from './loadingFrames.mjs';

export { frameMs } from './loadingFrames.mjs';
export const frames = drawFrames('#0000001A');
