import { PixelRatio } from 'react-native';
import { addAndroidFile, isWebUrl, optimiseImg } from './urls';

const WIDTH = 100;
const resized = `image_process=resize,w_${WIDTH * PixelRatio.get()}/quality,q_80/format,webp`;

it.each([
  ['a plain URL', 'https://cdn.test/a.png', WIDTH, `https://cdn.test/a.png?${resized}`],
  ['a URL with a query', 'https://cdn.test/a.png?v=1', WIDTH, `https://cdn.test/a.png?v=1&${resized}`],
  ['no width', 'https://cdn.test/a.png', 0, 'https://cdn.test/a.png'],
  ['a file on the phone', 'file:///a.png', WIDTH, 'file:///a.png'],
  ['no URL', undefined, WIDTH, ''],
])('builds the URL of a resized image from %s', (_case, url, width, expected) => {
  expect(optimiseImg(url, width)).toBe(expected);
});

it.each([
  ['/data/a.mp4', 'file:///data/a.mp4'],
  ['file:///data/a.mp4', 'file:///data/a.mp4'],
])('the file URI of %s is %s', (path, expected) => {
  expect(addAndroidFile(path)).toBe(expected);
});

it.each([
  ['https://cdn.test/a.mp4', true],
  ['http://127.0.0.1:8787/samples/a.mp4', true],
  ['file:///data/http://a.mp4', false],
  ['/data/a.mp4', false],
  ['', false],
])('%s is a web URL: %s', (uri, expected) => {
  expect(isWebUrl(uri)).toBe(expected);
});
