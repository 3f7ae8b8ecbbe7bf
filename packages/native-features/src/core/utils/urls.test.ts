import { PixelRatio } from 'react-native';
import { addAndroidFile, isWebUrl, optimiseImg } from './urls';

const WIDTH = 100;
const resized = `image_process=resize,w_${WIDTH * PixelRatio.get()}/quality,q_80/format,webp`;

it.each([
  ['a plain address', 'https://cdn.test/a.png', WIDTH, `https://cdn.test/a.png?${resized}`],
  ['an address with a query', 'https://cdn.test/a.png?v=1', WIDTH, `https://cdn.test/a.png?v=1&${resized}`],
  ['no width', 'https://cdn.test/a.png', 0, 'https://cdn.test/a.png'],
  ['a file of the phone', 'file:///a.png', WIDTH, 'file:///a.png'],
  ['no address', undefined, WIDTH, ''],
])('asks the CDN for the size that shows: %s', (_case, url, width, expected) => {
  expect(optimiseImg(url, width)).toBe(expected);
});

it.each([
  ['/data/a.mp4', 'file:///data/a.mp4'],
  ['file:///data/a.mp4', 'file:///data/a.mp4'],
])('the file address of %s is %s', (path, expected) => {
  expect(addAndroidFile(path)).toBe(expected);
});

it.each([
  ['https://cdn.test/a.mp4', true],
  ['http://127.0.0.1:8787/samples/a.mp4', true],
  ['file:///data/http://a.mp4', false],
  ['/data/a.mp4', false],
  ['', false],
])('%s lies on the web: %s', (address, expected) => {
  expect(isWebUrl(address)).toBe(expected);
});
