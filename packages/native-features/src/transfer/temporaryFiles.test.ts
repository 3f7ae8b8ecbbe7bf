import { storedFiles, writeFile } from '../../../../test/memoryFiles';
import { removeExpiredFiles } from './temporaryFiles';
import { allowUpload } from './uploadAllowlist';

jest.mock('platform/src/files/files', () => require('../../../../test/memoryFiles'));

const HOUR_MS = 3_600_000;
const TWO_DAYS_AGO = Date.now() - 48 * HOUR_MS;

it.each([
  ['removes an old download', '/cache/ffmpeg/20270101/video/video_000001.mp4', TWO_DAYS_AGO, false],
  ['keeps a recent download', '/cache/ffmpeg/20270101/video/video_000002.mp4', Date.now() - HOUR_MS, true],
  ['removes an old copy of a picked image', '/cache/ImagePicker/a.jpg', TWO_DAYS_AGO, false],
  ['removes an old part of an upload', '/cache/chunk_1_1700000000000.tmp', TWO_DAYS_AGO, false],
  ['keeps an old font', '/cache/Noto Sans.ttf', TWO_DAYS_AGO, true],
  ['keeps old files in the cache of a library', '/cache/image_cache/a', TWO_DAYS_AGO, true],
])('%s', async (_case, path, modifiedAt, remains) => {
  writeFile(path, 'a', modifiedAt);
  await removeExpiredFiles();
  expect(storedFiles.has(path)).toBe(remains);
});

it('keeps a new copy of an old video for one day', async () => {
  const copy = '/cache/ffmpeg/video/video_1.mov';
  writeFile(copy, 'a', TWO_DAYS_AGO);
  allowUpload(`file://${copy}`);
  await removeExpiredFiles();
  expect(storedFiles.has(copy)).toBe(true);

  jest.useFakeTimers({ now: Date.now() + 25 * HOUR_MS });
  await removeExpiredFiles();
  jest.useRealTimers();
  expect(storedFiles.has(copy)).toBe(false);
});
