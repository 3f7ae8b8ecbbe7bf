/**
 * Renders the drawings in art/images and art/app to the images of the app. A drawing is named after its image:
 * art/images/login/ic_back.webp.svg becomes the package's assets/images/login/ic_back.webp. Drawings use design units
 * (750 to the screen's width) and are rendered at twice that size, which is sharp enough for any phone.
 * An animated image is a module (….webp.mjs) that exports its frames.
 *
 *   npm run art            renders all drawings
 *   npm run art -- login   renders the drawings whose path contains "login"
 */
import { mkdir, readdir, readFile, writeFile } from 'node:fs/promises';
import path from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import sharp from 'sharp';

const SCALE = 2;
const SVG_DPI = 72;
const ART = path.dirname(fileURLToPath(import.meta.url));
const ROOT = path.dirname(ART);
const TARGETS = { images: 'packages/native-features/src/assets/images', app: 'assets' };

const rasterize = (svg) => sharp(Buffer.from(svg), { density: SVG_DPI * SCALE });

async function renderDrawing(drawing) {
  if (drawing.endsWith('.svg')) return rasterize(await readFile(path.join(ART, drawing), 'utf8'));
  const { frames, frameMs } = await import(pathToFileURL(path.join(ART, drawing)).href);
  const images = await Promise.all(frames.map((svg) => rasterize(svg).png().toBuffer()));
  return sharp(images, { join: { animated: true } }).webp({ loop: 0, delay: frames.map(() => frameMs), quality: 80 });
}

async function createImage(drawing) {
  const [folder, ...rest] = drawing.split(path.sep);
  const target = path.join(ROOT, TARGETS[folder], ...rest).replace(/\.(svg|mjs)$/, '');
  const image = await renderDrawing(drawing);
  const bytes = await (target.endsWith('.webp')
    ? image.webp({ quality: 88, effort: 6, loop: 0 })
    : image.png({ compressionLevel: 9 })
  ).toBuffer();
  await mkdir(path.dirname(target), { recursive: true });
  await writeFile(target, bytes);
  console.log(`${path.relative(ROOT, target)}  ${Math.ceil(bytes.length / 1024)} KB`);
}

const filter = process.argv[2] ?? '';
for (const folder of Object.keys(TARGETS)) {
  const files = await readdir(path.join(ART, folder), { recursive: true });
  const drawings = files.filter((file) => /\.(png|webp)\.(svg|mjs)$/.test(file)).map((file) => path.join(folder, file));
  await Promise.all(drawings.filter((drawing) => drawing.includes(filter)).map(createImage));
}
