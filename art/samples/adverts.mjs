/** Short films that sell a thing: what the tools for shop owners show, and what they make. */
import { PRODUCTS } from '../../service/endpoints/feedSamples.ts';
import { goods } from '../home/goods.mjs';
import { area, at, box, dot, GOLD, raised, spark, svg } from '../home/shapes.mjs';
import { subtitle, wave } from './drawing.mjs';
import { photos } from './photos.mjs';

const SIZE = { width: 360, height: 640 };
const SHOT_SECONDS = 2;
/** From afar, from near, and from afar again. */
const SHOTS = [2.4, 3, 2.6];

/** The camera comes a little closer during each shot. A thing is drawn in a box of 100 by 100. */
function film(thing, seconds) {
  const shot = Math.min(Math.floor(seconds / SHOT_SECONDS), SHOTS.length - 1);
  const scale = SHOTS[shot] * (1 + 0.05 * (seconds - shot * SHOT_SECONDS));
  return at(180, 300, scale, at(-50, -50, 1, thing), wave(seconds, 4) * 3);
}

const advert = (name, texts, draw) => ({
  ...SIZE,
  file: `adverts/${name}.mp4`,
  seconds: SHOT_SECONDS * SHOTS.length,
  rate: 12,
  notes: [0, 4, 7, 12, 9, 7],
  draw: (seconds) =>
    draw(seconds) +
    subtitle(
      SIZE,
      seconds,
      texts.map((text, shot) => ({ from: shot * SHOT_SECONDS + 0.2, to: (shot + 1) * SHOT_SECONDS, text })),
    ),
});

const GROUND = '<ellipse cx="50" cy="89" rx="50" ry="9" fill="#FFFFFF" opacity=".24"/>';

const onStage = ([tone, thing], seconds) =>
  svg(
    SIZE.width,
    SIZE.height,
    tone,
    `${box(0, 0, SIZE.width, SIZE.height, 0, 'url(#slope)')}${area('M180-120L340 640H20Z', '#FFFFFF', 'opacity=".08"')}${dot(180, 300, 150, '#FFFFFF', 'opacity=".08"')}${film(GROUND + raised(thing), seconds)}${spark(60, 150, 13 + wave(seconds, 2) * 5, GOLD)}${spark(306, 216, 9 - wave(seconds, 2) * 4, '#FFFFFF')}`,
  );

const PHOTO_SIZE = 1080;
/** The photo's ground goes on around it. */
const inStudio = (photo, seconds) =>
  `<rect width="100%" height="100%" fill="#F6F5FA"/>${film(at(-10, -10, 120 / PHOTO_SIZE, photo.svg.replace(/<rect[^>]*>/, '')), seconds)}`;

const MADE = {
  'cup.jpg': ['早上第一口水', '釉色像雨后的天', '握在手里刚刚好'],
  'bag.jpg': ['一包装走一整天', '帆布厚实又轻', '背它去上班'],
};

export const adverts = [
  ...Object.values(PRODUCTS)
    .flat()
    .map(({ picture, videos }) => advert(picture, videos, (seconds) => onStage(goods[picture], seconds))),
  ...photos
    .filter(({ file }) => MADE[file])
    .map((photo) => advert(`own-${photo.file.slice(0, -4)}`, MADE[photo.file], (seconds) => inStudio(photo, seconds))),
];
