import path from 'node:path';
import type { FastifyInstance } from 'fastify';
import { area, at, box, bubble, bust, dot, figure, HAIR, line } from '../art/home/shapes.mjs';
import { type Call, originOf } from './api.ts';
import { httpError } from './failures.ts';
import { sample } from './samples.ts';
import type { Memory, Place } from './world.ts';
import { packZip } from './zipFile.ts';

export type Person = { hair: 'short' | 'bob' | 'long' | 'bun'; hairColour: string; coat: string };

/** All that a picture of a comic shows. */
export type ComicPicture = {
  people: Person[];
  style: string;
  /** Further versions look different. */
  version: number;
  /** Of a scene; a picture without one shows a character from all sides. */
  scene?: { ratio: string; place: Place; words: string };
};

/** How a style changes the colours. */
const STYLES: { [style: string]: { saturation?: number; brightness?: number } | undefined } = {
  city: { saturation: 0.8 },
  immortal: { saturation: 0.75, brightness: 1.06 },
  cyber: { saturation: 1.5, brightness: 0.92 },
  horror: { saturation: 0.3, brightness: 0.8 },
};

const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`;

const stand = (look: Person) =>
  figure({
    headAt: [0, 70],
    size: 34,
    sleeve: 15,
    coat: look.coat,
    trousers: '#4B4A63',
    shoes: '#3A3144',
    look,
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

/** From the front, from the side and from behind. */
function drawCharacter(look: Person) {
  const hair = look.hairColour;
  const nape = look.hair === 'long' ? box(-36, 66, 72, 74, 18, hair) : '';
  const side = `<g transform="scale(.72 1)">${stand(look)}${area('M-4 30A40 40 0 1 0 -4 110Z', hair)}</g>${dot(25, 78, 5, '#FAD4BE')}`;
  return svg(
    720,
    400,
    box(0, 0, 720, 400, 0, '#FFFFFF') +
      [stand(look), side, stand(look) + dot(0, 68, 37, hair) + nape]
        .map(
          (view, index) =>
            `<ellipse cx="${140 + index * 220}" cy="368" rx="62" ry="10" fill="#E8E6F0"/>${at(140 + index * 220, 16, 1, view)}`,
        )
        .join(''),
  );
}

const SKIES: Record<Place, [top: string, bottom: string]> = {
  day: ['#7CC6F2', '#FFF0C2'],
  night: ['#141B45', '#6A4C9C'],
  rain: ['#39475E', '#92A6B8'],
  room: ['#E9C79B', '#B97F5B'],
  sea: ['#F59E8B', '#FFE0A6'],
};

const repeat = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, i) => draw(i)).join('');

/** What stands behind the people, 100 wide and 100 high. */
const VIEWS: Record<Place, string> = {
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

type Frame = { x: number; y: number; width: number; height: number };

/** One frame of a comic page: its people stand in front of the place. */
function drawFrame({ x, y, width, height }: Frame, place: Place, people: Person[], words = '') {
  const size = Math.min(width / (people.length * 4.2), height / 5.4);
  const cast = people.map((look, index) =>
    bust((width * (index + 1)) / (people.length + 1), height - size * 1.9, size, look.coat, height, {
      ...look,
      mood: words && index === 0 ? 'open' : 'smile',
    }),
  );
  return `<svg x="${x}" y="${y}" width="${width}" height="${height}">${box(0, 0, width, height, 0, 'url(#sky)')}<svg width="${width}" height="${height}" viewBox="0 0 100 100" preserveAspectRatio="xMidYMid slice">${VIEWS[place]}</svg>${cast.join('')}${words ? say(words, width, height) : ''}</svg>${line(`M${x} ${y}h${width}v${height}h${-width}Z`, '#1B1626', 5)}`;
}

const LETTERS_A_LINE = 8;

function say(words: string, width: number, height: number) {
  const letter = Math.min(width / 12, height / 11);
  const lines = words.replace(/[&\p{C}\p{S}]/gu, '').match(new RegExp(`.{1,${LETTERS_A_LINE}}`, 'gu')) ?? [];
  const breadth = Math.min(LETTERS_A_LINE, words.length) * letter + letter * 1.4;
  return `${bubble(letter * 0.6, letter * 0.6, breadth, lines.length * letter * 1.3 + letter, '#FFFFFF')}${lines
    .map(
      (text, index) =>
        `<text x="${letter * 1.3}" y="${letter * (2 + index * 1.3)}" font-size="${letter}" font-family="sans-serif" font-weight="bold" fill="#1B1626">${text}</text>`,
    )
    .join('')}`;
}

const LONG_SIDE = 960;
const GAP = 16;

type Scene = NonNullable<ComicPicture['scene']>;

/** A page of two frames. Further versions cut it in another way. */
function drawScene({ ratio, place, words }: Scene, people: Person[], version: number) {
  const [across = 3, down = 4] = ratio.split(':').map(Number);
  const scale = LONG_SIDE / Math.max(across, down);
  const [width, height] = [Math.round(across * scale), Math.round(down * scale)];
  const [inner, outer] = [width - 2 * GAP, height - 2 * GAP];
  const isWide = width > height;
  const length = isWide ? inner : outer;
  const frame = (start: number, end: number): Frame =>
    isWide
      ? { x: GAP + start, y: GAP, width: end - start, height: outer }
      : { x: GAP, y: GAP + start, width: inner, height: end - start };

  const cut = length * (version % 2 ? 0.42 : 0.56);
  const halves = [frame(0, cut - GAP / 2), frame(cut + GAP / 2, length)] as const;
  const [opening, answer] = version % 2 ? [halves[1], halves[0]] : halves;
  const others = people.slice(1, 3);
  const [top, bottom] = SKIES[place];
  return svg(
    width,
    height,
    `<defs><linearGradient id="sky" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient></defs>` +
      box(0, 0, width, height, 0, '#FFFFFF') +
      drawFrame(opening, place, people.slice(0, 1), words) +
      drawFrame(answer, place, others.length ? others : people),
  );
}

/** A name holds all that the picture shows, so there is nothing to keep. */
export const nameOf = (picture: ComicPicture) => Buffer.from(JSON.stringify(picture)).toString('base64url');

export const addressOf = (call: Pick<Call, 'request'>, name: string) => sample(call, `comics/${name}.webp`);

/** Three people and what one of them says take a quarter of it. */
const LONGEST_NAME = 2000;

async function draw(name: string) {
  if (name.length > LONGEST_NAME) throw httpError(404, '没有这张图片');
  const { people, style, version, scene }: ComicPicture = JSON.parse(Buffer.from(name, 'base64url').toString());
  const drawing = scene ? drawScene(scene, people, version) : people.slice(0, 1).map(drawCharacter).join('');
  const { default: sharp } = await import('sharp');
  return sharp(Buffer.from(drawing))
    .modulate(STYLES[style] ?? {})
    .webp({ quality: 82 })
    .toBuffer();
}

/** The name that an address stands for. */
export const nameIn = (address: unknown) => path.parse(String(address)).name;

export const packageAddressOf = ({ request }: Pick<Call, 'request'>, packageId: string) =>
  `${originOf(request)}/storage/comics/${packageId}.zip`;

/** What was asked for in one file. */
export const findPackage = ({ world }: Memory, id: string) =>
  world.tasks.flatMap(({ comic }) => comic?.packages?.[id] ?? [])[0];

async function pack(names: string[]) {
  const pictures = await Promise.all(names.map(draw));
  return packZip(pictures.map((content, index) => ({ name: `${String(index + 1).padStart(2, '0')}.webp`, content })));
}

export function serveComicPictures(app: FastifyInstance, memory: Memory) {
  app.get<{ Params: { '*': string } }>('/samples/comics/*', async ({ params }, reply) =>
    reply
      .type('image/webp')
      .header('cache-control', 'public, max-age=31536000, immutable')
      .send(await draw(path.parse(params['*']).name)),
  );
  app.get<{ Params: { id: string } }>('/storage/comics/:id.zip', async ({ params }, reply) => {
    const asked = findPackage(memory, params.id);
    if (!asked) return reply.code(404).send('这个下载包已不存在');
    return reply
      .type('application/zip')
      .header('content-disposition', 'attachment')
      .send(await pack(asked.names));
  });
}
