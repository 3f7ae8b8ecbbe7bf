import { DEFAULT_CONFIG } from './imageTextConfig';
import {
  getImageSize,
  getLineCount,
  getPageIndicatorColors,
  getWatermarkLayout,
  paginateTextByLines,
} from './pageLayout';

it.each([
  ['9:16', { width: 355, height: 631 }],
  ['3:4', { width: 393, height: 524 }],
  ['16:9', { width: 393, height: 221 }],
  ['1:1', { width: 393, height: 393 }],
] as const)('fits a page with the ratio %s into the available space', (ratio, size) => {
  expect(getImageSize(ratio, 393, 631)).toEqual(size);
});

it('allows fewer lines on the first page, and at least one on every page', () => {
  const box = { width: 390, height: 520 };
  expect(getLineCount(DEFAULT_CONFIG, box, true)).toBeLessThan(getLineCount(DEFAULT_CONFIG, box, false));
  expect(getLineCount({ ...DEFAULT_CONFIG, paddingTop: 100 }, { width: 390, height: 180 }, false)).toBe(1);
});

it('fills one page after the other', () => {
  const lines = ['一', '二\n', '\n', '三', '四'];
  expect(paginateTextByLines(lines, 2)).toEqual([['一', '二\n'], ['\n', '三'], ['四']]);
});

it.each([
  ['a dark color', { backgroundColor: '#000000' }, '#FFFFFF', 'rgba(255, 255, 255, 0.3)'],
  ['a light color', { backgroundColor: '#FFFAB1' }, '#000000', 'rgba(0, 0, 0, 0.1)'],
  ['images with dark text', { backgroundImages: ['a'], textColor: '#000000' }, '#000000', 'rgba(0, 0, 0, 0.3)'],
  ['images with light text', { backgroundImages: ['a'] }, '#FFFFFF', 'rgba(255, 255, 255, 0.3)'],
] as const)('returns a readable page number for %s', (_case, background, color, backgroundColor) => {
  const config = {
    ...DEFAULT_CONFIG,
    ...background,
    backgroundImages: 'backgroundImages' in background ? ['a'] : undefined,
  };
  expect(getPageIndicatorColors(config)).toEqual({ color, backgroundColor });
});

it('keeps the distance of a vertical watermark from the edges', () => {
  const watermark = { ...DEFAULT_CONFIG.watermark, text: '青梧映帧' };
  const box = { width: 390, height: 520 };
  const horizontal = getWatermarkLayout({ ...watermark, tilt: 0 }, box);
  const { x, y, width, height } = getWatermarkLayout({ ...watermark, tilt: 90 }, box);
  expect(x + (width - height) / 2).toBeCloseTo(horizontal.x);
  expect(y + (height - width) / 2).toBeCloseTo(horizontal.y);
});

it.each([0, 90, 299])('keeps the longest watermark out of the other corners when rotated by %s degrees', (tilt) => {
  const box = { width: 390, height: 219 };
  const watermark = { ...DEFAULT_CONFIG.watermark, text: '水'.repeat(15), size: 10, tilt };
  const { x, y, width, height } = getWatermarkLayout(watermark, box);
  // The distance from the center of the watermark to its edges.
  const radians = (tilt * Math.PI) / 180;
  const halfWidth = (width * Math.abs(Math.cos(radians)) + height * Math.abs(Math.sin(radians))) / 2;
  const halfHeight = (width * Math.abs(Math.sin(radians)) + height * Math.abs(Math.cos(radians))) / 2;
  expect(x + width / 2 + halfWidth).toBeLessThan(box.width / 2);
  expect(y + height / 2 + halfHeight).toBeLessThan(box.height / 2);
});
