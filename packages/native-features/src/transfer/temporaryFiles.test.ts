import { keep, stored } from '../../../../test/memoryFiles';
import { removeExpiredFiles } from './temporaryFiles';
import { allowUpload } from './uploadAllowlist';

jest.mock('platform/src/files/files', () => require('../../../../test/memoryFiles'));

const HOUR_MS = 3_600_000;
const LONG_AGO = Date.now() - 48 * HOUR_MS;

it.each([
  ['a film that was saved', '/cache/ffmpeg/20270101/video/film_000001.mp4', LONG_AGO, false],
  ['a film that is being saved', '/cache/ffmpeg/20270101/video/film_000002.mp4', Date.now() - HOUR_MS, true],
  ['what a picker has copied', '/cache/ImagePicker/a.jpg', LONG_AGO, false],
  ['a part of an upload', '/cache/chunk_1_1700000000000.tmp', LONG_AGO, false],
  ['a font', '/cache/Noto Sans.ttf', LONG_AGO, true],
  ['what a library looks after', '/cache/image_cache/a', LONG_AGO, true],
])('at the start: %s stays: %s', async (_case, path, modifiedAt, stays) => {
  keep(path, 'a', modifiedAt);
  await removeExpiredFiles();
  expect(stored.has(path)).toBe(stays);
});

it('keeps the new copy of an old film, for an upload that was broken off', async () => {
  const copy = '/cache/ffmpeg/video/video_1.mov';
  keep(copy, 'a', LONG_AGO);
  allowUpload(`file://${copy}`);
  await removeExpiredFiles();
  expect(stored.has(copy)).toBe(true);

  jest.useFakeTimers({ now: Date.now() + 25 * HOUR_MS });
  await removeExpiredFiles();
  jest.useRealTimers();
  expect(stored.has(copy)).toBe(false);
});
