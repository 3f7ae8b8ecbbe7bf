/**
 * Renders the images of the home: those in the app and, in public/resources, those that the app downloads. The results
 * are committed. Needs the font Noto Sans CJK.
 *
 *   node art/home/make.mjs         renders all images
 *   node art/home/make.mjs card    renders the images whose path contains "card"
 */
import { mkdir, readFile, writeFile } from 'node:fs/promises';
import path from 'node:path';
import sharp from 'sharp';
import { appImages, getDownloadedImages } from './images.mjs';

const ROOT = path.join(import.meta.dirname, '../..');
const FEATURES = path.join(ROOT, 'packages/native-features/src');
const SVG_DPI = 72;
const LARGE_WIDTH = 170;

async function renderImage(folder, [file, svg]) {
  const target = path.join(folder, file);
  if (!target.includes(process.argv[2] ?? '')) return 0;
  // Large images get a lower resolution, which keeps the files small.
  const isLarge = Number(/width="(\d+)"/.exec(svg)?.[1]) > LARGE_WIDTH;
  const image = sharp(Buffer.from(svg), { density: SVG_DPI * (isLarge ? 1.5 : 2) });
  const bytes = await (file.endsWith('.png')
    ? image.png({ palette: true, colours: 64, effort: 10 })
    : image.webp({ quality: isLarge ? 72 : 78, alphaQuality: 80, effort: 6, smartSubsample: true })
  ).toBuffer();
  await mkdir(path.dirname(target), { recursive: true });
  await writeFile(target, bytes);
  return bytes.length;
}

const defaults = JSON.parse(await readFile(path.join(FEATURES, 'home/homeV2Default.json'), 'utf8'));
const sizes = await Promise.all([
  ...appImages.map((image) => renderImage(path.join(FEATURES, 'assets/images/home'), image)),
  ...getDownloadedImages(defaults).map((image) => renderImage(path.join(ROOT, 'public/resources'), image)),
]);
const writtenSizes = sizes.filter(Boolean);
console.log(`${writtenSizes.length} images, ${Math.ceil(writtenSizes.reduce((sum, size) => sum + size, 0) / 1024)} KB`);
