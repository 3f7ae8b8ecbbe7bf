/**
 * Renders every drawing below art/ to the picture that the app uses. A drawing is named after its picture:
 * art/images/login/ic_back.webp.svg gives the package's assets/images/login/ic_back.webp. Drawings are made in
 * design units (750 to the screen's width) and rendered at twice that size, sharp enough for any phone.
 * A moving picture is a module (…webp.mjs) that exports its frames.
 *
 *   npm run art            draws all pictures
 *   npm run art -- login   draws those whose path contains "login"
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

const picture = (svg) => sharp(Buffer.from(svg), { density: SVG_DPI * SCALE });

async function render(drawing) {
  if (drawing.endsWith('.svg')) return picture(await readFile(path.join(ART, drawing), 'utf8'));
  const { frames, frameMs } = await import(pathToFileURL(path.join(ART, drawing)).href);
  const drawn = await Promise.all(frames.map((svg) => picture(svg).png().toBuffer()));
  return sharp(drawn, { join: { animated: true } }).webp({ loop: 0, delay: frames.map(() => frameMs), quality: 80 });
}

async function draw(drawing) {
  const [family, ...rest] = drawing.split(path.sep);
  const target = path.join(ROOT, TARGETS[family], ...rest).replace(/\.(svg|mjs)$/, '');
  const rendered = await render(drawing);
  const bytes = await (target.endsWith('.webp')
    ? rendered.webp({ quality: 88, effort: 6, loop: 0 })
    : rendered.png({ compressionLevel: 9 })
  ).toBuffer();
  await mkdir(path.dirname(target), { recursive: true });
  await writeFile(target, bytes);
  console.log(`${path.relative(ROOT, target)}  ${Math.ceil(bytes.length / 1024)} KB`);
}

const wanted = process.argv[2] ?? '';
for (const family of Object.keys(TARGETS)) {
  const files = await readdir(path.join(ART, family), { recursive: true });
  const drawings = files.filter((file) => /\.(png|webp)\.(svg|mjs)$/.test(file)).map((file) => path.join(family, file));
  await Promise.all(drawings.filter((drawing) => drawing.includes(wanted)).map(draw));
}
