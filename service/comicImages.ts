import path from 'node:path';
import type { FastifyInstance } from 'fastify';
import { area, at, box, bubble, bust, dot, figure, HAIR, line } from '../art/home/shapes.mjs';
import { type Call, getOrigin } from './api.ts';
import type { Background, Database } from './database.ts';
import { createHttpError } from './errors.ts';
import { getSampleUrl } from './samples.ts';
import { createZip } from './zipFile.ts';

export type Person = { hair: 'short' | 'bob' | 'long' | 'bun'; hairColour: string; coat: string };

/** The content of an image. */
export type ComicImage = {
  people: Person[];
  style: string;
  /** Counted from 0. Every second version of a scene divides the page differently. */
  version: number;
  /** Without a scene the image shows one character from three sides. */
  scene?: { ratio: string; place: Background; words: string };
};

/** Colour adjustments of the art styles. */
const STYLES: { [style: string]: { saturation?: number; brightness?: number } | undefined } = {
  city: { saturation: 0.8 },
  immortal: { saturation: 0.75, brightness: 1.06 },
  cyber: { saturation: 1.5, brightness: 0.92 },
  horror: { saturation: 0.3, brightness: 0.8 },
};

const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`;

const drawStandingFigure = (person: Person) =>
  figure({
    headAt: [0, 70],
    size: 34,
    sleeve: 15,
    coat: person.coat,
    trousers: '#4B4A63',
    shoes: '#3A3144',
    look: person,
    body: [
      [-24, 124],
      [24, 124],
      [34, 236],
      [-34, 236],
    ],
    arms: [-1, 1].map((side) => [
      [side * 26, 132],
      [side * 44, 180],
      [side * 42, 226],
    ]),
    legs: [-1, 1].map((side) => [
      [side * 14, 240],
      [side * 15, 340],
    ]),
  });

/** Draws a character from the front, from the side and from behind. */
function drawCharacter(person: Person) {
  const hair = person.hairColour;
  const nape = person.hair === 'long' ? box(-36, 66, 72, 74, 18, hair) : '';
  const sideView = `<g transform="scale(.72 1)">${drawStandingFigure(person)}${area('M-4 30A40 40 0 1 0 -4 110Z', hair)}</g>${dot(25, 78, 5, '#FAD4BE')}`;
  return svg(
    720,
    400,
    box(0, 0, 720, 400, 0, '#FFFFFF') +
      [drawStandingFigure(person), sideView, drawStandingFigure(person) + dot(0, 68, 37, hair) + nape]
        .map(
          (view, index) =>
            `<ellipse cx="${140 + index * 220}" cy="368" rx="62" ry="10" fill="#E8E6F0"/>${at(140 + index * 220, 16, 1, view)}`,
        )
        .join(''),
  );
}

const SKY_COLOURS: Record<Background, [top: string, bottom: string]> = {
  day: ['#7CC6F2', '#FFF0C2'],
  night: ['#141B45', '#6A4C9C'],
  rain: ['#39475E', '#92A6B8'],
  room: ['#E9C79B', '#B97F5B'],
  sea: ['#F59E8B', '#FFE0A6'],
};

const repeat = (count: number, drawItem: (index: number) => string) =>
  Array.from({ length: count }, (_, i) => drawItem(i)).join('');

/** SVG content of 100 × 100. */
const BACKGROUND_DRAWINGS: Record<Background, string> = {
  day:
    dot(78, 20, 9, '#FFF6D8') +
    area('M0 66Q30 44 58 62T100 54V100H0Z', '#7DBB6E') +
    area('M0 80Q40 62 100 78V100H0Z', '#569B57'),
  night:
    dot(76, 20, 9, '#FFF3D2') +
    repeat(
      6,
      (i) =>
        box(i * 17 - 2, 48 + ((i * 13) % 22), 15, 60, 1, '#1C1B42') +
        box(i * 17 + 3, 56 + ((i * 13) % 22), 3, 5, 0.5, '#FFD98A'),
    ),
  rain:
    repeat(5, (i) => box(i * 22 - 4, 40 + ((i * 17) % 24), 18, 70, 1, '#2A3648')) +
    repeat(24, (i) => line(`M${(i * 37) % 104} ${(i * 23) % 92}l-2 8`, '#DCE9F5', 0.7)),
  room:
    box(58, 14, 32, 34, 2, '#BFE4F5') +
    line('M74 14V48M58 31H90', '#8A5A3C', 2) +
    box(0, 78, 100, 22, 0, '#8A5A3C') +
    box(8, 30, 26, 5, 1, '#8A5A3C') +
    repeat(4, (i) => box(10 + i * 5, 18, 4, 12, 0.5, ['#C8553D', '#3D6FA5', '#E0A33E', '#5B8C5A'][i] ?? HAIR)),
  sea:
    dot(50, 52, 16, '#FFF4CF') +
    box(0, 56, 100, 44, 0, '#3A78A8') +
    repeat(5, (i) => line(`M${i * 8} ${63 + i * 7}h${60 - i * 4}`, '#9CD0EA', 0.9)),
};

type PanelArea = { x: number; y: number; width: number; height: number };

/** Draws one panel of a comic page: people in front of a background. */
function drawPanel({ x, y, width, height }: PanelArea, background: Background, people: Person[], words = '') {
  const size = Math.min(width / (people.length * 4.2), height / 5.4);
  const figures = people.map((person, index) =>
    bust((width * (index + 1)) / (people.length + 1), height - size * 1.9, size, person.coat, height, {
      ...person,
      mood: words && index === 0 ? 'open' : 'smile',
    }),
  );
  return `<svg x="${x}" y="${y}" width="${width}" height="${height}">${box(0, 0, width, height, 0, 'url(#sky)')}<svg width="${width}" height="${height}" viewBox="0 0 100 100" preserveAspectRatio="xMidYMid slice">${BACKGROUND_DRAWINGS[background]}</svg>${figures.join('')}${words ? drawSpeechBubble(words, width, height) : ''}</svg>${line(`M${x} ${y}h${width}v${height}h${-width}Z`, '#1B1626', 5)}`;
}

const MAX_LINE_LENGTH = 8;

function drawSpeechBubble(words: string, width: number, height: number) {
  const fontSize = Math.min(width / 12, height / 11);
  const lines = words.replace(/[&\p{C}\p{S}]/gu, '').match(new RegExp(`.{1,${MAX_LINE_LENGTH}}`, 'gu')) ?? [];
  const bubbleWidth = Math.min(MAX_LINE_LENGTH, words.length) * fontSize + fontSize * 1.4;
  return `${bubble(fontSize * 0.6, fontSize * 0.6, bubbleWidth, lines.length * fontSize * 1.3 + fontSize, '#FFFFFF')}${lines
    .map(
      (text, index) =>
        `<text x="${fontSize * 1.3}" y="${fontSize * (2 + index * 1.3)}" font-size="${fontSize}" font-family="sans-serif" font-weight="bold" fill="#1B1626">${text}</text>`,
    )
    .join('')}`;
}

const LONG_SIDE_PX = 960;
const GAP_PX = 16;

type Scene = NonNullable<ComicImage['scene']>;

/** Draws a page with two panels. */
function drawScene({ ratio, place: background, words }: Scene, people: Person[], version: number) {
  const [ratioWidth = 3, ratioHeight = 4] = ratio.split(':').map(Number);
  const scale = LONG_SIDE_PX / Math.max(ratioWidth, ratioHeight);
  const [width, height] = [Math.round(ratioWidth * scale), Math.round(ratioHeight * scale)];
  const [innerWidth, innerHeight] = [width - 2 * GAP_PX, height - 2 * GAP_PX];
  const isWide = width > height;
  const length = isWide ? innerWidth : innerHeight;
  const getPanelArea = (start: number, end: number): PanelArea =>
    isWide
      ? { x: GAP_PX + start, y: GAP_PX, width: end - start, height: innerHeight }
      : { x: GAP_PX, y: GAP_PX + start, width: innerWidth, height: end - start };

  const firstLength = length * (version % 2 ? 0.42 : 0.56);
  const areas = [getPanelArea(0, firstLength - GAP_PX / 2), getPanelArea(firstLength + GAP_PX / 2, length)] as const;
  const [speakerArea, listenerArea] = version % 2 ? [areas[1], areas[0]] : areas;
  const listeners = people.slice(1, 3);
  const [top, bottom] = SKY_COLOURS[background];
  return svg(
    width,
    height,
    `<defs><linearGradient id="sky" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient></defs>` +
      box(0, 0, width, height, 0, '#FFFFFF') +
      drawPanel(speakerArea, background, people.slice(0, 1), words) +
      drawPanel(listenerArea, background, listeners.length ? listeners : people),
  );
}

/** The name encodes the whole content, so no image has to be saved. */
export const encodeImageName = (image: ComicImage) => Buffer.from(JSON.stringify(image)).toString('base64url');

export const getImageUrl = (call: Pick<Call, 'request'>, name: string) => getSampleUrl(call, `comics/${name}.webp`);

/** The names that the service creates have fewer than 500 characters. */
const MAX_NAME_LENGTH = 2000;

async function renderImage(name: string) {
  if (name.length > MAX_NAME_LENGTH) throw createHttpError(404, '没有这张图片');
  const { people, style, version, scene }: ComicImage = JSON.parse(Buffer.from(name, 'base64url').toString());
  const source = scene ? drawScene(scene, people, version) : people.slice(0, 1).map(drawCharacter).join('');
  const { default: sharp } = await import('sharp');
  return sharp(Buffer.from(source))
    .modulate(STYLES[style] ?? {})
    .webp({ quality: 82 })
    .toBuffer();
}

export const readImageName = (url: unknown) => path.parse(String(url).replace(/\?.*/s, '')).name;

export const getPackageUrl = ({ request }: Pick<Call, 'request'>, packageId: string) =>
  `${getOrigin(request)}/storage/comics/${packageId}.zip`;

export const findPackage = ({ data }: Database, id: string) =>
  data.tasks.flatMap(({ comic }) => comic?.packages?.[id] ?? [])[0];

async function zipImages(names: string[]) {
  const images = await Promise.all(names.map(renderImage));
  return createZip(images.map((content, index) => ({ name: `${String(index + 1).padStart(2, '0')}.webp`, content })));
}

export function serveComicImages(app: FastifyInstance, database: Database) {
  app.get<{ Params: { '*': string } }>('/samples/comics/*', async ({ params }, reply) =>
    reply
      .type('image/webp')
      .header('cache-control', 'public, max-age=31536000, immutable')
      .send(await renderImage(path.parse(params['*']).name)),
  );
  app.get<{ Params: { id: string } }>('/storage/comics/:id.zip', async ({ params }, reply) => {
    const requestedPackage = findPackage(database, params.id);
    if (!requestedPackage) return reply.code(404).send('这个下载包已不存在');
    return reply
      .type('application/zip')
      .header('content-disposition', 'attachment')
      .send(await zipImages(requestedPackage.names));
  });
}
