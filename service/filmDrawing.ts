/*
 * Draws a film from still pictures, frame by frame, and packs the frames into one file. With
 * words, they roll over each picture; without them, the camera closes in on it. Each picture
 * yields its own run of frames, and the runs follow one another in the order of the pictures.
 */
import type { Sharp } from 'sharp';
import { packFilm } from './filmFile.ts';

export const SHORT_SIDE = 360;
const RATE = 10;

type Size = { width: number; height: number };

/**
 * The 4:2:0 colour of the frames is stored at half the width and height, so even sides divide
 * cleanly: 361 becomes 362.
 */
const toEven = (length: number) => 2 * Math.round(length / 2);
const toFrame = (drawing: Sharp) => drawing.avif({ effort: 0, chromaSubsampling: '4:2:0' }).toBuffer();

const CLOSEST = 1.2;

/** The camera moves slowly towards the picture. Where that leaves room, it shows once more behind itself. */
async function approach(picture: Buffer, { width, height }: Size, count: number) {
  const { default: sharp } = await import('sharp');
  const stage = { width: Math.round(width * CLOSEST), height: Math.round(height * CLOSEST) };
  const upright = sharp(picture).autoOrient();
  // The clone lets the same upright picture be resized twice: whole for the front, and cropped to
  // fill the stage for the blurred back.
  const input = await upright
    .clone()
    .resize({ ...stage, fit: 'inside' })
    .toBuffer();
  const scene = await upright.resize(stage).blur(24).composite([{ input }]).toBuffer();
  return Array.from({ length: count }, (_, index) => {
    // Goes from 1 to just under CLOSEST, so the cut-out never gets smaller than the film and is
    // not enlarged.
    const zoom = 1 + ((CLOSEST - 1) * index) / count;
    const [near, far] = [Math.floor(stage.width / zoom), Math.floor(stage.height / zoom)];
    const [left, top] = [Math.floor((stage.width - near) / 2), Math.floor((stage.height - far) / 2)];
    return toFrame(sharp(scene).extract({ left, top, width: near, height: far }).resize(width, height));
  });
}

const ROLL_FRAMES = 80;
const ROLL_STEP = 8;

/** A drawing rolls over the picture. */
async function roll(words: string, picture: Buffer, { width, height }: Size) {
  const { default: sharp } = await import('sharp');
  const page = await sharp(picture).resize(width, height).toBuffer();
  // The room below is a full frame plus the whole way rolled, so even the last cut-out lies inside
  // a short drawing.
  const room = { top: Math.round(height / 4), bottom: height + ROLL_FRAMES * ROLL_STEP, background: '#00000000' };
  const drawn = await sharp(Buffer.from(words)).extend(room).png().toBuffer();
  return Array.from({ length: ROLL_FRAMES }, async (_, index) => {
    const input = await sharp(drawn)
      .extract({ left: 0, top: index * ROLL_STEP, width, height })
      .toBuffer();
    return toFrame(sharp(page).composite([{ input }]));
  });
}

/** For the whole film, unless its pictures need longer to be looked at. */
const FRAMES = 40;
const LEAST_FRAMES = 15;

type Drawn = {
  pictures: Buffer[];
  /** Such as "9:16". */
  ratio: string;
  /** An SVG as wide as the film. */
  words?: string;
};

export async function drawFilm({ pictures, ratio, words }: Drawn) {
  const [across = 9, down = 16] = ratio.split(':').map(Number);
  const scale = SHORT_SIDE / Math.min(across, down);
  const size = { width: toEven(across * scale), height: toEven(down * scale) };
  // One picture gets 40 frames; four would get 10 each, so they are raised to 15. Rolling words
  // ignore this and take 80 for each picture.
  const count = Math.max(LEAST_FRAMES, Math.ceil(FRAMES / pictures.length));
  const shots = pictures.map((picture) => (words ? roll(words, picture, size) : approach(picture, size, count)));
  // Each shot resolves to a list of frames still being drawn, hence the two waits. Flattening
  // keeps their order.
  const frames = await Promise.all((await Promise.all(shots)).flat());
  return packFilm(frames, { ...size, rate: RATE });
}
