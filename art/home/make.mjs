/**
 * Draws the pictures of the home: those in the app and, in public/resources, those that it fetches. The results are
 * committed. Needs the font Noto Sans CJK.
 *
 *   node art/home/make.mjs         draws everything
 *   node art/home/make.mjs card    draws the pictures whose path contains "card"
 */
import { mkdir, readFile, writeFile } from 'node:fs/promises';
import path from 'node:path';
import sharp from 'sharp';
import { fetched, packaged } from './pictures.mjs';

const ROOT = path.join(import.meta.dirname, '../..');
const FEATURES = path.join(ROOT, 'packages/native-features/src');
const SVG_DPI = 72;
const LARGE = 170;

async function draw(folder, [file, svg]) {
  const target = path.join(folder, file);
  if (!target.includes(process.argv[2] ?? '')) return 0;
  // Small pictures are sharp on every phone; large ones may be a little softer.
  const isLarge = Number(/width="(\d+)"/.exec(svg)?.[1]) > LARGE;
  const picture = sharp(Buffer.from(svg), { density: SVG_DPI * (isLarge ? 1.5 : 2) });
  const bytes = await (file.endsWith('.png')
    ? picture.png({ palette: true, colours: 64, effort: 10 })
    : picture.webp({ quality: isLarge ? 72 : 78, alphaQuality: 80, effort: 6, smartSubsample: true })
  ).toBuffer();
  await mkdir(path.dirname(target), { recursive: true });
  await writeFile(target, bytes);
  return bytes.length;
}

const defaults = JSON.parse(await readFile(path.join(FEATURES, 'home/homeV2Default.json'), 'utf8'));
const sizes = await Promise.all([
  ...packaged.map((picture) => draw(path.join(FEATURES, 'assets/images/home'), picture)),
  ...fetched(defaults).map((picture) => draw(path.join(ROOT, 'public/resources'), picture)),
]);
const drawn = sizes.filter(Boolean);
console.log(`${drawn.length} pictures, ${Math.ceil(drawn.reduce((sum, size) => sum + size, 0) / 1024)} KB`);
