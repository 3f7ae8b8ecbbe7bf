import { rpx } from '../core/theme/rpx';
import type { ImageTextConfig } from './imageTextConfig';

/** The lines of a page, each with the line break or spaces at its end. */
export type TextPage = readonly string[];
export type PageBox = { width: number; height: number };

/** As wide as the window, unless the page would be too high. */
export function getImageSize(ratio: ImageTextConfig['ratio'], width: number, maxHeight: number): PageBox {
  const [ratioWidth = 1, ratioHeight = 1] = ratio.split(':').map(Number);
  const height = Math.round((width * ratioHeight) / ratioWidth);
  if (height <= maxHeight) return { width, height };
  return { width: Math.round((width * maxHeight) / height), height: maxHeight };
}

/** The text of the first page is larger. */
export function getPageTextStyle({ fontSize, lineHeight, fontFamily }: ImageTextConfig, isFirst: boolean) {
  const size = rpx(18 + 2 * fontSize) + (isFirst ? rpx(14) : 0);
  const spacing = rpx(4 + 2 * lineHeight) + (isFirst ? rpx(2) : 0);
  return {
    fontSize: size,
    lineHeight: size + spacing,
    fontFamily: fontFamily === 'system' ? undefined : fontFamily,
  };
}

/** Leaves space for the page number. */
const getPaddingBottom = ({ paddingTop }: ImageTextConfig) => Math.max(paddingTop, rpx(60));

/** At least 1, even if the margins leave no space. */
export function getLineCount(config: ImageTextConfig, { height }: PageBox, isFirst: boolean) {
  const textHeight = height - config.paddingTop - getPaddingBottom(config);
  return Math.max(1, Math.floor(textHeight / getPageTextStyle(config, isFirst).lineHeight));
}

export const paginateTextByLines = (lines: readonly string[], linesPerPage: number): TextPage[] =>
  Array.from({ length: Math.ceil(lines.length / linesPerPage) }, (_, page) =>
    lines.slice(page * linesPerPage, (page + 1) * linesPerPage),
  );

/** Uses the text color on images, and a contrasting color on a plain background. */
export function getPageIndicatorColors({ backgroundImages, textColor, backgroundColor }: ImageTextConfig) {
  const isLight = backgroundImages ? textColor === '#FFFFFF' : backgroundColor === '#000000';
  if (isLight) return { color: '#FFFFFF', backgroundColor: 'rgba(255, 255, 255, 0.3)' };
  return { color: '#000000', backgroundColor: backgroundImages ? 'rgba(0, 0, 0, 0.3)' : 'rgba(0, 0, 0, 0.1)' };
}

const WATERMARK_GAP = 20;
/** Relative to the font size. */
const LINE_HEIGHT = 1.4;

/**
 * The font size of a watermark, and its distance from the edges of its corner. The rotated text is not cut off, and a
 * long text is smaller, so that it does not overlap the watermarks in the other corners.
 */
export function getWatermarkLayout({ text, size, tilt }: ImageTextConfig['watermark'], box: PageBox) {
  const gap = rpx(WATERMARK_GAP);
  const maxFontSize = rpx(14 + 2 * size);
  // The width of a Chinese character is the font size. 0.7 is enough for almost all others.
  const textWidth = [...text].reduce((total, character) => total + (character < '\u2E80' ? 0.7 : 1), 0);
  const angle = (tilt * Math.PI) / 180;
  const [sin, cos] = [Math.abs(Math.sin(angle)), Math.abs(Math.cos(angle))];
  // Relative to the font size.
  const [rotatedWidth, rotatedHeight] = [textWidth * cos + LINE_HEIGHT * sin, textWidth * sin + LINE_HEIGHT * cos];
  const fontSize = Math.min(
    maxFontSize,
    (box.width - 3 * gap) / 2 / rotatedWidth,
    (box.height - 3 * gap) / 2 / rotatedHeight,
  );
  return {
    fontSize,
    width: fontSize * textWidth,
    height: fontSize * LINE_HEIGHT,
    x: gap + (fontSize * (rotatedWidth - textWidth)) / 2,
    y: gap + (fontSize * (rotatedHeight - LINE_HEIGHT)) / 2,
  };
}
