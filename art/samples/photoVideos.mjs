/** Videos that tools create from photos of the album. */
import { at, box, soft } from '../home/shapes.mjs';
import { ease } from './drawing.mjs';
import { drawLake, strawberryCake, table } from './photos.mjs';

const shared = { seconds: 6, frameRate: 12, notes: [0, 4, 7, 9, 7, 4] };
/**
 * Scales the photo's coordinates to the video: the cake's 1080 by 1440 shrink to 360 by 480, a
 * third of each.
 */
const fitToVideo = (width, height, content) =>
  `<svg width="100%" height="100%" viewBox="0 0 ${width} ${height}">${content}</svg>`;

const CUT_X = 640;
const clipPath = (id, x, width) => `<clipPath id="${id}"><rect x="${x}" width="${width}" height="1440"/></clipPath>`;
const knife = soft('M0 0V520Q-44 500-44 440V0Z', '#EDEAF7', 8) + box(-44, -190, 46, 190, 20, '#7A3B2E');

/**
 * Draws the whole cake twice, each time clipped to one side of the cut, and moves only the right
 * copy. The knife comes last, so it lies in front of both. The left clip is one unit wider, which
 * hides a seam while the halves still touch.
 */
function drawCakeCutting(seconds) {
  // The second `ease` takes away what the first has added, so the knife goes down, pauses for 0.2
  // seconds and returns.
  const depth = ease(seconds, 0.8, 2) - ease(seconds, 2.2, 3);
  const gap = ease(seconds, 2.2, 3.4) * 70;
  return fitToVideo(
    1080,
    1440,
    `${table}${clipPath('left', 0, CUT_X + 1)}${clipPath('right', CUT_X, 1080 - CUT_X)}
    <g clip-path="url(#left)">${strawberryCake}</g><g transform="translate(${gap} 0)"><g clip-path="url(#right)">${strawberryCake}</g></g>
    ${at(CUT_X, -540 + depth * 1130, 1, knife)}`,
  );
}

export const photoVideos = [
  {
    ...shared,
    file: 'photos/lake.mp4',
    width: 640,
    height: 480,
    draw: (seconds) => fitToVideo(1440, 1080, drawLake(seconds)),
  },
  { ...shared, file: 'photos/cake.mp4', width: 360, height: 480, draw: drawCakeCutting },
];
