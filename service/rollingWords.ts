import { box } from '../art/home/shapes.mjs';
import { SHORT_SIDE as WIDTH } from './filmDrawing.ts';

const SIZE = 20;
const LINE = 34;
/** A film has no time for more. */
const MOST_LINES = 24;

const cut = (text: string, length: number) => text.trim().match(new RegExp(`.{1,${length}}`, 'gu')) ?? [];

/** Signs of the drawing's own language would end it. */
const write = (text: string, x: number, y: number, colour: string) =>
  `<text x="${x}" y="${y}" fill="${colour}">${text.replace(/[&<>\p{C}]/gu, '')}</text>`;

const draw = (height: number, content: string[]) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${height}" font-family="sans-serif" font-size="${SIZE}">${content.join('')}</svg>`;

/** A chapter as it stands in a book. */
export function drawPage(chapter: string, colour: string) {
  const lines = chapter.split('\n').flatMap((paragraph) => cut(paragraph, 15));
  const rows = lines.slice(0, MOST_LINES).map((line, index) => write(line, 30, (index + 1) * LINE, colour));
  return draw((rows.length + 1) * LINE, rows);
}

const MARGIN = 20;
const LONGEST_MESSAGE = 8;

/** A chapter as two people would write it to each other. */
export function drawChat(chapter: string, [other, own]: [string, string]) {
  const content: string[] = [];
  let y = LINE;
  const spoken = Array.from(chapter.matchAll(/“([^”]+)”/g), ([, words = '']) => words);
  const messages = spoken.length > 1 ? spoken : (chapter.match(/[^。！？\n]+[。！？]*/g) ?? []);
  for (const [index, message] of messages.entries()) {
    if (y > MOST_LINES * LINE) break;
    const isOwn = index % 2 === 1;
    const lines = cut(message, 12).slice(0, LONGEST_MESSAGE);
    const width = Math.max(...lines.map(({ length }) => length)) * SIZE + 28;
    const name = isOwn ? own : other;
    const startOf = (length: number) => (isOwn ? WIDTH - MARGIN - length : MARGIN);
    content.push(
      write(name, startOf(name.length * SIZE), y, '#FFFFFFB3'),
      box(startOf(width), y + 10, width, lines.length * LINE + 12, 16, isOwn ? '#7B5CFF' : '#FFFFFF'),
      ...lines.map((line, row) => write(line, startOf(width) + 14, y + 38 + row * LINE, isOwn ? '#FFFFFF' : '#1B1626')),
    );
    y += (lines.length + 2) * LINE;
  }
  return draw(y, content);
}
