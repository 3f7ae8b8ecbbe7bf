import { files, storedFiles, toBytes, webResponses, writeFile } from '../../../../test/memoryFiles';
import { copyVideoToCache } from './copyVideoToCache';
import { downloadFonts } from './downloadFonts';
import { normalizeMediaLibraryVideoPath } from './mp4File';

jest.mock('platform/src/files/files', () => require('../../../../test/memoryFiles'));

beforeEach(() => storedFiles.clear());

it('copies each picked video to a file of its own', async () => {
  writeFile('/album/a.MOV', 'one');
  writeFile('/album/b', 'other');
  const copies = await Promise.all([copyVideoToCache('file:///album/a.MOV'), copyVideoToCache('/album/b')]);
  expect(copies).toEqual([
    expect.stringMatching(/^file:\/\/\/cache\/ffmpeg\/video\/video_\d+\.MOV$/),
    expect.stringMatching(/^file:\/\/\/cache\/ffmpeg\/video\/video_\d+\.mp4$/),
  ]);
  expect(await Promise.all(copies.map((copy) => files.read(copy, 0, 9)))).toEqual([toBytes('one'), toBytes('other')]);
  await expect(copyVideoToCache('/album/none')).rejects.toThrow('输入文件不存在: /album/none');
});

it('downloads each font once, and none to a path outside the cache', async () => {
  const url = 'https://cdn.test/font/Noto%20Sans.ttf';
  const invalidUrl = 'https://cdn.test/font/%2e%2e%2f%2e%2e%5c..';
  webResponses.set(url, toBytes('font'));
  const expected = { url, path: '/cache/Noto Sans.ttf', success: true };
  expect(await downloadFonts([invalidUrl, url])).toMatchObject([{ url: invalidUrl, success: false }, expected]);
  expect(await downloadFonts([url])).toMatchObject([expected]);
  expect(files.download).toHaveBeenCalledTimes(1);
});

it.each([
  ['/cache/a.webm', 'anything', '/cache/a.webm'],
  ['/cache/a.bin', '....ftypisom', '/cache/a.mp4'],
  ['/cache.d/a', '....ftypisom', '/cache.d/a.mp4'],
  ['/cache/a.bin', 'no video', '/cache/a.bin'],
])('prepares %s with the content "%s" for the album as %s', async (path, content, expected) => {
  writeFile(path, content);
  expect(await normalizeMediaLibraryVideoPath(`file://${path}`)).toBe(expected);
  expect(storedFiles.get(expected)?.bytes).toEqual(toBytes(content));
});
