import { getSafeFileName } from './batchDownloadFiles';

it.each([
  ['https://cdn.test/a/clip%20one.mp4?sign=a/b', 'clip one.mp4'],
  ['https://cdn.test/a/', 'download_5'],
  ['https://cdn.test/..%2F..%2Fuser-storage', '.._.._user-storage'],
  ['https://cdn.test/%E5%9D%8F%', '%E5%9D%8F%'],
  [`https://cdn.test/${encodeURIComponent('梧'.repeat(90))}.mov`, `${'梧'.repeat(76)}.mov`],
])('saves %s as %s', (url, name) => {
  expect(getSafeFileName(url, 5)).toBe(name);
});
