import { files, storedFiles, toBytes, webResponses, writeFile } from '../../../../test/memoryFiles';
import { DownloadManager, getDownloadPath } from './DownloadManager';

jest.mock('platform/src/files/files', () => require('../../../../test/memoryFiles'));

const NOW = Date.UTC(2027, 0, 2, 3, 4, 5, 678);
const VIDEO_URL = 'https://cdn.test/video.mp4?sign=secret';

beforeEach(() => {
  jest.useFakeTimers({ now: NOW });
  storedFiles.clear();
  webResponses.clear();
  jest.mocked(files.download).mockClear();
});
afterEach(() => jest.useRealTimers());

it.each([
  ['https://h/a/voice-01.mp3', 'audio/voice-01_NUMBER.mp3'],
  ['https://h/play/?mime_type=video_mov', `video/${NOW}_NUMBER.mov`],
  ['https://h/a.avi?mime_type=video_/../x', 'video/a_NUMBER.mp4'],
  ['https://h/%2e%2e%2fa.much.too.long.name.SRT', 'subtitles/h_too_long_name_NUMBER.SRT'],
  ['https://h/pack.zip', 'others/pack_NUMBER.zip'],
])('downloads %s to %s', (url, expected) => {
  const number = String(NOW % 1_000_000).padStart(6, '0');
  expect(getDownloadPath(new URL(url), NOW)).toBe(`/cache/ffmpeg/20270102/${expected.replace('NUMBER', number)}`);
});

it('downloads to different files when two downloads start at the same time', async () => {
  webResponses.set(VIDEO_URL, toBytes('video'));
  const [one, other] = await Promise.all([
    DownloadManager.downloadFile(VIDEO_URL),
    DownloadManager.downloadFile(VIDEO_URL),
  ]);
  expect(one).not.toBe(other);
  expect([...storedFiles.keys()].sort()).toEqual([one, other].sort());
});

it.each([
  ['an HTTP error', 403, 'HTTP 403'],
  ['an empty file', new Uint8Array(), '文件验证失败'],
])('fails and leaves no file after three attempts with %s', async (_case, response, reason) => {
  webResponses.set(VIDEO_URL, response);
  const failure = DownloadManager.downloadFile(VIDEO_URL).catch((error) => error);
  await jest.advanceTimersByTimeAsync(2999);
  expect(files.download).toHaveBeenCalledTimes(2);
  await jest.advanceTimersByTimeAsync(1);
  expect(await failure).toMatchObject({ name: 'DownloadError', code: 500, message: `下载失败 (已重试3次): ${reason}` });
  expect(storedFiles.size).toBe(0);
});

it.each([
  'Unable to download a file: write failed: ENOSPC (No space left on device)',
  'Unable to download a file: Failed to move downloaded file: 宗卷“User”空间不足',
])('does not repeat a download after the error "%s"', async (message) => {
  jest.mocked(files.download).mockRejectedValueOnce(new Error(message));
  const failure = DownloadManager.downloadFile(VIDEO_URL).catch((error) => error);
  await jest.runAllTimersAsync();
  expect(await failure).toMatchObject({ name: 'Error', message: 'No space left on device' });
  expect(files.download).toHaveBeenCalledTimes(1);
});

it.each([
  ['/cache/a%20b.mp4', '/cache/a b.mp4'],
  ['file:///cache/a%20b.mp4', '/cache/a b.mp4'],
  ['/cache/100%.mp4', '/cache/100%.mp4'],
])('returns the path of the local file %s', async (source, path) => {
  writeFile(path, 'video');
  expect(await DownloadManager.downloadFile(source)).toBe(path);
});

it.each([
  ['', 400, '文件路径或URL不能为空'],
  ['https://', 400, 'URL格式无效: https://'],
  ['/cache/none.mp4', 404, '本地文件不存在: /cache/none.mp4'],
])('rejects "%s"', async (source, code, message) => {
  await expect(DownloadManager.downloadFile(source)).rejects.toMatchObject({ code, message });
});
