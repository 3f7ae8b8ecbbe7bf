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
] as const)('a page of %s fits below the header', (ratio, size) => {
  expect(getImageSize(ratio, 393, 631)).toEqual(size);
});

it('the first page has room for fewer lines, and every page for one', () => {
  const box = { width: 390, height: 520 };
  expect(getLineCount(DEFAULT_CONFIG, box, true)).toBeLessThan(getLineCount(DEFAULT_CONFIG, box, false));
  expect(getLineCount({ ...DEFAULT_CONFIG, paddingTop: 100 }, { width: 390, height: 180 }, false)).toBe(1);
});

it('lines fill one page after the other', () => {
  const lines = ['一', '二\n', '\n', '三', '四'];
  expect(paginateTextByLines(lines, 2)).toEqual([['一', '二\n'], ['\n', '三'], ['四']]);
});

it.each([
  ['a dark colour', { backgroundColor: '#000000' }, '#FFFFFF', 'rgba(255, 255, 255, 0.3)'],
  ['a light colour', { backgroundColor: '#FFFAB1' }, '#000000', 'rgba(0, 0, 0, 0.1)'],
  ['pictures below dark text', { backgroundImages: ['a'], textColor: '#000000' }, '#000000', 'rgba(0, 0, 0, 0.3)'],
  ['pictures below light text', { backgroundImages: ['a'] }, '#FFFFFF', 'rgba(255, 255, 255, 0.3)'],
] as const)('the page number can be read on %s', (_case, background, color, backgroundColor) => {
  const config = {
    ...DEFAULT_CONFIG,
    ...background,
    backgroundImages: 'backgroundImages' in background ? ['a'] : undefined,
  };
  expect(getPageIndicatorColors(config)).toEqual({ color, backgroundColor });
});

it('a watermark keeps its distance from the edges when it is turned upright', () => {
  const watermark = { ...DEFAULT_CONFIG.watermark, text: '青梧映帧' };
  const box = { width: 390, height: 520 };
  const lying = getWatermarkLayout({ ...watermark, tilt: 0 }, box);
  const { x, y, width, height } = getWatermarkLayout({ ...watermark, tilt: 90 }, box);
  expect(x + (width - height) / 2).toBeCloseTo(lying.x);
  expect(y + (height - width) / 2).toBeCloseTo(lying.y);
});

it.each([0, 90, 299])('the longest watermark leaves room for that of the next corner when turned by %s', (tilt) => {
  const box = { width: 390, height: 219 };
  const watermark = { ...DEFAULT_CONFIG.watermark, text: '水'.repeat(15), size: 10, tilt };
  const { x, y, width, height } = getWatermarkLayout(watermark, box);
  // Where its centre lies, and how far it reaches from there.
  const turned = (tilt * Math.PI) / 180;
  const reachX = (width * Math.abs(Math.cos(turned)) + height * Math.abs(Math.sin(turned))) / 2;
  const reachY = (width * Math.abs(Math.sin(turned)) + height * Math.abs(Math.cos(turned))) / 2;
  expect(x + width / 2 + reachX).toBeLessThan(box.width / 2);
  expect(y + height / 2 + reachY).toBeLessThan(box.height / 2);
});
