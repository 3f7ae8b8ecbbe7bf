import { chooseFileName, isForAlbum } from './downloadTarget';

it.each([
  ['https://cdn.test/a/clip.mp4?sign=1', 'clip.mp4_5.mp4'],
  ['https://cdn.test/a/', 'file_5_5.mp4'],
  ['https://cdn.test/cover', 'cover_5.mp4'],
  ['https://cdn.test/..%2F..%2Fuser.s%2Fh', '.._2F.._2Fuser.s_2Fh_5.s_2Fh'],
  [`https://cdn.test/${'%E6%A2%A7'.repeat(60)}.mov`, `${'_E6_A2_A7'.repeat(60)}.mov`.slice(-120).concat('_5.mov')],
])('saves %s as %s', (url, name) => {
  expect(chooseFileName(url, 'mp4', 5)).toBe(name);
});

it.each([
  [['https://cdn.test/a.mp4'], 'file', false],
  [['https://cdn.test/a.mp4'], 'image', true],
  [['https://cdn.test/a.mp4', 'https://cdn.test/b.PNG'], 'file', true],
])('isForAlbum(%j, %j) is %s', (urls, type, expected) => {
  expect(isForAlbum(urls, type)).toBe(expected);
});
