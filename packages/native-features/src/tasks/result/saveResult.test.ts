import { getImageFileName } from './saveResult';

it.each([
  ['https://cdn.test/a/my%20cat.v2.png?sig=1', 'my_20cat_v2_5.png'],
  ['https://cdn.test/photo', 'photo_5.jpg'],
  ['https://cdn.test/.png', '_png_5.jpg'],
  ['https://cdn.test/photo.jpg!thumb', 'photo_5.jpg'],
  ['https://cdn.test/', 'file_5_5.jpg'],
  ['https://cdn.test/..%2F..%2Fdocuments%2Fa.jpg', '___2F___2Fdocuments_2Fa_5.jpg'],
])('saves %s as %s', (url, name) => {
  expect(getImageFileName(url, 5)).toBe(name);
});
