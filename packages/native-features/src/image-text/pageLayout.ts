import { rpx } from '../core/theme/rpx';
import type { ImageTextConfig } from './imageTextConfig';

/** A page's lines, each with the line break or spaces that end it. */
export type TextPage = readonly string[];
export type PageBox = { width: number; height: number };

/** As wide as the window, unless the page would get too high. */
export function getImageSize(ratio: ImageTextConfig['ratio'], width: number, maxHeight: number): PageBox {
  const [across = 1, down = 1] = ratio.split(':').map(Number);
  const height = Math.round((width * down) / across);
  if (height <= maxHeight) return { width, height };
  return { width: Math.round((width * maxHeight) / height), height: maxHeight };
}

/** The first page is set larger than the others. */
export function getPageType({ fontSize, lineHeight, fontFamily }: ImageTextConfig, isFirst: boolean) {
  const size = rpx(18 + 2 * fontSize) + (isFirst ? rpx(14) : 0);
  const spacing = rpx(4 + 2 * lineHeight) + (isFirst ? rpx(2) : 0);
  return {
    fontSize: size,
    lineHeight: size + spacing,
    fontFamily: fontFamily === 'system' ? undefined : fontFamily,
  };
}

/** The page number stands below the text. */
const getPaddingBottom = ({ paddingTop }: ImageTextConfig) => Math.max(paddingTop, rpx(60));

/** A page holds a line in any case, also where the margins leave no room for one. */
export function getLineCount(config: ImageTextConfig, { height }: PageBox, isFirst: boolean) {
  const room = height - config.paddingTop - getPaddingBottom(config);
  return Math.max(1, Math.floor(room / getPageType(config, isFirst).lineHeight));
}

export const paginateTextByLines = (lines: readonly string[], perPage: number): TextPage[] =>
  Array.from({ length: Math.ceil(lines.length / perPage) }, (_, page) =>
    lines.slice(page * perPage, (page + 1) * perPage),
  );

/** On pictures the page number looks like the text, on a plain colour it stands out from that. */
export function getPageIndicatorColors({ backgroundImages, textColor, backgroundColor }: ImageTextConfig) {
  const isLight = backgroundImages ? textColor === '#FFFFFF' : backgroundColor === '#000000';
  if (isLight) return { color: '#FFFFFF', backgroundColor: 'rgba(255, 255, 255, 0.3)' };
  return { color: '#000000', backgroundColor: backgroundImages ? 'rgba(0, 0, 0, 0.3)' : 'rgba(0, 0, 0, 0.1)' };
}

const WATERMARK_GAP = 20;
/** The height of its line, in type sizes. */
const LINE = 1.4;

/**
 * The size of a watermark, and how far it lies from the edges of its corner: turned as it is, none of it is cut off, and
 * a long one gets smaller before it meets those of the other corners.
 */
export function getWatermarkLayout({ text, size, tilt }: ImageTextConfig['watermark'], box: PageBox) {
  const gap = rpx(WATERMARK_GAP);
  const wantedSize = rpx(14 + 2 * size);
  // Chinese characters are as wide as the type is high, hardly any other is wider than this.
  const length = [...text].reduce((total, sign) => total + (sign < '\u2E80' ? 0.7 : 1), 0);
  const angle = (tilt * Math.PI) / 180;
  const [across, along] = [Math.abs(Math.sin(angle)), Math.abs(Math.cos(angle))];
  // The room that it takes as it lies, for each unit of its type size.
  const [roomX, roomY] = [length * along + LINE * across, length * across + LINE * along];
  const fontSize = Math.min(wantedSize, (box.width - 3 * gap) / 2 / roomX, (box.height - 3 * gap) / 2 / roomY);
  return {
    fontSize,
    width: fontSize * length,
    height: fontSize * LINE,
    x: gap + (fontSize * (roomX - length)) / 2,
    y: gap + (fontSize * (roomY - LINE)) / 2,
  };
}
