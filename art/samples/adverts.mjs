/** Advertising videos: examples and results of the tools for shops. */
import { PRODUCTS } from '../../service/endpoints/feedSamples.ts';
import { products } from '../home/products.mjs';
import { area, at, box, dot, GOLD, raised, spark, svg } from '../home/shapes.mjs';
import { subtitle, wave } from './drawing.mjs';
import { photos } from './photos.mjs';

const SIZE = { width: 360, height: 640 };
const SHOT_SECONDS = 2;
/**
 * One entry per shot. The number of entries also sets the length: 3 shots of 2 seconds make 6
 * seconds.
 */
const SHOT_SCALES = [2.4, 3, 2.6];

/** The camera slowly moves closer during each shot. The product is 100 by 100 units large. */
function drawShot(product, seconds) {
  // The limit matters at the very end: second 6 would give shot 3, which has no scale.
  const shot = Math.min(Math.floor(seconds / SHOT_SECONDS), SHOT_SCALES.length - 1);
  // Grows by 5% per second from the start of the shot: the first goes from 2.4 to 2.64.
  const scale = SHOT_SCALES[shot] * (1 + 0.05 * (seconds - shot * SHOT_SECONDS));
  // The inner `at` moves the product's centre to the origin, so it grows around its centre and not
  // its corner.
  return at(180, 300, scale, at(-50, -50, 1, product), wave(seconds, 4) * 3);
}

const createAdvert = (name, texts, draw) => ({
  ...SIZE,
  file: `adverts/${name}.mp4`,
  seconds: SHOT_SECONDS * SHOT_SCALES.length,
  frameRate: 12,
  notes: [0, 4, 7, 12, 9, 7],
  // Each text appears 0.2 seconds after its shot begins: 0.2 to 2, 2.2 to 4, 4.2 to 6. A fourth
  // text would start after the end.
  draw: (seconds) =>
    draw(seconds) +
    subtitle(
      SIZE,
      seconds,
      texts.map((text, shot) => ({ from: shot * SHOT_SECONDS + 0.2, to: (shot + 1) * SHOT_SECONDS, text })),
    ),
});

const GROUND = '<ellipse cx="50" cy="89" rx="50" ry="9" fill="#FFFFFF" opacity=".24"/>';

const drawOnStage = ([tone, product], seconds) =>
  svg(
    SIZE.width,
    SIZE.height,
    tone,
    `${box(0, 0, SIZE.width, SIZE.height, 0, 'url(#slope)')}${area('M180-120L340 640H20Z', '#FFFFFF', 'opacity=".08"')}${dot(180, 300, 150, '#FFFFFF', 'opacity=".08"')}${drawShot(GROUND + raised(product), seconds)}${spark(60, 150, 13 + wave(seconds, 2) * 5, GOLD)}${spark(306, 216, 9 - wave(seconds, 2) * 4, '#FFFFFF')}`,
  );

/**
 * Width of a photo in its own units. Scaled to 120 and moved by -10, it stays centred on the
 * product's 100 by 100 square.
 */
const PHOTO_SIZE = 1080;
/** Fills the frame around the photo with a background like the photo's own. */
const drawPhoto = (photo, seconds) =>
  `<rect width="100%" height="100%" fill="#F6F5FA"/>${drawShot(at(-10, -10, 120 / PHOTO_SIZE, photo.svg.replace(/<rect[^>]*>/, '')), seconds)}`;

/** Photo of the album → the subtitles of its video. */
const PHOTO_TEXTS = {
  'cup.jpg': ['早上第一口水', '釉色像雨后的天', '握在手里刚刚好'],
  'bag.jpg': ['一包装走一整天', '帆布厚实又轻', '背它去上班'],
};

export const adverts = [
  ...Object.values(PRODUCTS)
    .flat()
    .map(({ picture, videoTitles }) =>
      createAdvert(picture, videoTitles, (seconds) => drawOnStage(products[picture], seconds)),
    ),
  ...photos
    .filter(({ file }) => PHOTO_TEXTS[file])
    .map((photo) =>
      createAdvert(`own-${photo.file.slice(0, -4)}`, PHOTO_TEXTS[photo.file], (seconds) => drawPhoto(photo, seconds)),
    ),
];
