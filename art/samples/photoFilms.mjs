/** Short films that tools make of the album's photos. */
import { at, box, soft } from '../home/shapes.mjs';
import { ease } from './drawing.mjs';
import { drawLake, strawberryCake, table } from './photos.mjs';

const shared = { seconds: 6, rate: 12, notes: [0, 4, 7, 9, 7, 4] };
/**
 * The view box lets drawings keep the photo's coordinates at any video size. Equal proportions,
 * such as 1440 to 1080 and 640 to 480, avoid empty borders.
 */
const fill = (width, height, content) =>
  `<svg width="100%" height="100%" viewBox="0 0 ${width} ${height}">${content}</svg>`;

const CUT = 640;
const half = (name, x, width) => `<clipPath id="${name}"><rect x="${x}" width="${width}" height="1440"/></clipPath>`;
const knife = soft('M0 0V520Q-44 500-44 440V0Z', '#EDEAF7', 8) + box(-44, -190, 46, 190, 20, '#7A3B2E');

function cutCake(seconds) {
  // Rises to 1 until second 2, rests, and is back at 0 at second 3. The knife's offset thus goes
  // from -540 to 590 and back.
  const depth = ease(seconds, 0.8, 2) - ease(seconds, 2.2, 3);
  // Starts together with the knife's way up, so the halves part only after the cut.
  const gap = ease(seconds, 2.2, 3.4) * 70;
  return fill(
    1080,
    1440,
    `${table}${half('left', 0, CUT + 1)}${half('right', CUT, 1080 - CUT)}
    <g clip-path="url(#left)">${strawberryCake}</g><g transform="translate(${gap} 0)"><g clip-path="url(#right)">${strawberryCake}</g></g>
    ${at(CUT, -540 + depth * 1130, 1, knife)}`,
  );
}

export const photoFilms = [
  {
    ...shared,
    file: 'photos/lake.mp4',
    width: 640,
    height: 480,
    draw: (seconds) => fill(1440, 1080, drawLake(seconds)),
  },
  { ...shared, file: 'photos/cake.mp4', width: 360, height: 480, draw: cutCake },
];
