import type { Sharp } from 'sharp';
import { createMp4 } from './mp4File.ts';

export const SHORT_SIDE = 360;
const FRAMES_PER_SECOND = 10;

type Size = { width: number; height: number };

const roundToEven = (length: number) => 2 * Math.round(length / 2);
const encodeFrame = (image: Sharp) => image.avif({ effort: 0, chromaSubsampling: '4:2:0' }).toBuffer();

const MAX_ZOOM = 1.2;

/** Slowly zooms into the image. A blurred copy fills the space beside it. */
async function renderZoom(image: Buffer, { width, height }: Size, frameCount: number) {
  const { default: sharp } = await import('sharp');
  const canvasSize = { width: Math.round(width * MAX_ZOOM), height: Math.round(height * MAX_ZOOM) };
  const rotatedImage = sharp(image).autoOrient();
  const input = await rotatedImage
    .clone()
    .resize({ ...canvasSize, fit: 'inside' })
    .toBuffer();
  const scene = await rotatedImage.resize(canvasSize).blur(24).composite([{ input }]).toBuffer();
  return Array.from({ length: frameCount }, (_, index) => {
    const zoom = 1 + ((MAX_ZOOM - 1) * index) / frameCount;
    const [cropWidth, cropHeight] = [Math.floor(canvasSize.width / zoom), Math.floor(canvasSize.height / zoom)];
    const [left, top] = [
      Math.floor((canvasSize.width - cropWidth) / 2),
      Math.floor((canvasSize.height - cropHeight) / 2),
    ];
    return encodeFrame(sharp(scene).extract({ left, top, width: cropWidth, height: cropHeight }).resize(width, height));
  });
}

const SCROLL_FRAMES = 80;
const SCROLL_STEP_PX = 8;

/** Scrolls an SVG over the image. */
async function renderScroll(overlay: string, image: Buffer, { width, height }: Size) {
  const { default: sharp } = await import('sharp');
  const background = await sharp(image).resize(width, height).toBuffer();
  const padding = {
    top: Math.round(height / 4),
    bottom: height + SCROLL_FRAMES * SCROLL_STEP_PX,
    background: '#00000000',
  };
  const overlayImage = await sharp(Buffer.from(overlay)).extend(padding).png().toBuffer();
  return Array.from({ length: SCROLL_FRAMES }, async (_, index) => {
    const input = await sharp(overlayImage)
      .extract({ left: 0, top: index * SCROLL_STEP_PX, width, height })
      .toBuffer();
    return encodeFrame(sharp(background).composite([{ input }]));
  });
}

/** Of the whole video. Videos of many images are longer, as each image gets at least `MIN_FRAMES_PER_IMAGE`. */
const MIN_FRAMES = 40;
const MIN_FRAMES_PER_IMAGE = 15;

type VideoContent = {
  images: Buffer[];
  /** Such as "9:16". */
  ratio: string;
  /** An SVG as wide as the video. Scrolls over the image. */
  overlay?: string;
};

export async function renderVideo({ images, ratio, overlay }: VideoContent) {
  const [ratioWidth = 9, ratioHeight = 16] = ratio.split(':').map(Number);
  const scale = SHORT_SIDE / Math.min(ratioWidth, ratioHeight);
  const size = { width: roundToEven(ratioWidth * scale), height: roundToEven(ratioHeight * scale) };
  const frameCount = Math.max(MIN_FRAMES_PER_IMAGE, Math.ceil(MIN_FRAMES / images.length));
  const shots = images.map((image) =>
    overlay ? renderScroll(overlay, image, size) : renderZoom(image, size, frameCount),
  );
  const frames = await Promise.all((await Promise.all(shots)).flat());
  return createMp4(frames, { ...size, framesPerSecond: FRAMES_PER_SECOND });
}
