import { box } from '../art/home/shapes.mjs';
import { SHORT_SIDE as WIDTH } from './renderVideo.ts';

const FONT_SIZE = 20;
const LINE_HEIGHT = 34;
/** The video is too short to scroll through more lines. */
const MAX_LINES = 24;

const splitIntoLines = (text: string, length: number) => text.trim().match(new RegExp(`.{1,${length}}`, 'gu')) ?? [];

/** Removes characters that have a meaning in SVG. */
const drawText = (text: string, x: number, y: number, colour: string) =>
  `<text x="${x}" y="${y}" fill="${colour}">${text.replace(/[&<>\p{C}]/gu, '')}</text>`;

const createSvg = (height: number, content: string[]) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${height}" font-family="sans-serif" font-size="${FONT_SIZE}">${content.join('')}</svg>`;

/** Draws a chapter like a page of a book. */
export function drawPage(chapter: string, colour: string) {
  const lines = chapter.split('\n').flatMap((paragraph) => splitIntoLines(paragraph, 15));
  const rows = lines.slice(0, MAX_LINES).map((line, index) => drawText(line, 30, (index + 1) * LINE_HEIGHT, colour));
  return createSvg((rows.length + 1) * LINE_HEIGHT, rows);
}

const MARGIN = 20;
const MAX_MESSAGE_LINES = 8;

/** Draws a chapter as a chat between two people. */
export function drawChat(chapter: string, [otherName, ownName]: [string, string]) {
  const content: string[] = [];
  let y = LINE_HEIGHT;
  const quotations = Array.from(chapter.matchAll(/“([^”]+)”/g), ([, words = '']) => words);
  const messages = quotations.length > 1 ? quotations : (chapter.match(/[^。！？\n]+[。！？]*/g) ?? []);
  for (const [index, message] of messages.entries()) {
    if (y > MAX_LINES * LINE_HEIGHT) break;
    const isOwn = index % 2 === 1;
    const lines = splitIntoLines(message, 12).slice(0, MAX_MESSAGE_LINES);
    const width = Math.max(...lines.map(({ length }) => length)) * FONT_SIZE + 28;
    const name = isOwn ? ownName : otherName;
    const getLeft = (length: number) => (isOwn ? WIDTH - MARGIN - length : MARGIN);
    content.push(
      drawText(name, getLeft(name.length * FONT_SIZE), y, '#FFFFFFB3'),
      box(getLeft(width), y + 10, width, lines.length * LINE_HEIGHT + 12, 16, isOwn ? '#7B5CFF' : '#FFFFFF'),
      ...lines.map((line, row) =>
        drawText(line, getLeft(width) + 14, y + 38 + row * LINE_HEIGHT, isOwn ? '#FFFFFF' : '#1B1626'),
      ),
    );
    y += (lines.length + 2) * LINE_HEIGHT;
  }
  return createSvg(y, content);
}
