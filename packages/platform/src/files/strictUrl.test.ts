import { toStrictUrl } from './strictUrl';

it.each([
  ['https://cdn.test/晨 1[2].mp4?a={x|y}&b=100%', 'https://cdn.test/晨%201%5B2%5D.mp4?a=%7Bx%7Cy%7D&b=100%25'],
  ['http://[::1]:8787/a%20b.mp4?sign=%2F+~', 'http://[::1]:8787/a%20b.mp4?sign=%2F+~'],
])('%s becomes %s', (url, expected) => {
  expect(toStrictUrl(url)).toBe(expected);
});
