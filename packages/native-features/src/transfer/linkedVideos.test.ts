import { files, storedFiles, writeFile } from '../../../../test/memoryFiles';
import {
  getVideoRequestHeaders,
  parseWeChatChannelsFeatureData,
  shouldDecryptWeChatChannelsVideo,
} from './linkedVideos';
import { preparePreviewVideoSource } from './preparePreviewVideoSource';

jest.mock('platform/src/files/files', () => require('../../../../test/memoryFiles'));

const DATA = { platform: 'wechat_channels', decode_key: '7' };

it.each([
  [{ platform: 'bilibili' }, 'https://h/a.mp4', true],
  [undefined, 'https://VIDEO.bilibili.invalid/a.mp4', true],
  [{ platform: 'douyin' }, 'https://h/a.mp4', false],
])('getVideoRequestHeaders(%j, %j) sets a referer: %s', (featureData, url, expected) => {
  expect(Boolean(getVideoRequestHeaders(featureData, url)?.Referer)).toBe(expected);
});

it.each([
  [DATA, 'https://h/a.mp4', true],
  [{ decode_key: '7' }, 'https://video.channels.invalid/a.mp4', true],
  [{ decode_key: '7' }, 'https://h/a.mp4', false],
  [{ platform: 'wechat_channels' }, 'https://h/a.mp4', false],
])('shouldDecryptWeChatChannelsVideo(%j, %j) is %s', (featureData, url, expected) => {
  expect(shouldDecryptWeChatChannelsVideo(featureData, url)).toBe(expected);
});

it.each([
  ['a record', DATA, DATA],
  ['a list', [DATA], DATA],
  ['JSON', JSON.stringify([DATA]), DATA],
  ['JSON in JSON', JSON.stringify(JSON.stringify(DATA)), DATA],
  ['null', 'null', {}],
  ['broken JSON', '{', {}],
  ['nothing', undefined, {}],
])('reads feature data from %s', (_case, value, expected) => {
  expect(parseWeChatChannelsFeatureData(value)).toEqual(expected);
});

describe('the preview of a video with a decode key', () => {
  const downloadFile = jest.fn(async (url: string) => {
    writeFile('/cache/download', url.includes('scrambled') ? 'nothing playable' : '....ftypisom', Date.now());
    return '/cache/download';
  });
  const prepare = (videoUrl: string) => preparePreviewVideoSource({ videoUrl, featureData: DATA, downloadFile });

  beforeEach(() => {
    storedFiles.clear();
    downloadFile.mockClear();
  });

  it('is downloaded over HTTPS and cached', async () => {
    const paths = await Promise.all([prepare('http://h/a'), prepare('http://h/a')]);
    expect(paths[0]).toMatch(/^\/cache\/wechat_channels_video\/[0-9a-f]{64}\.mp4$/);
    expect([paths[1], await prepare('http://h/a')]).toEqual([paths[0], paths[0]]);
    expect(downloadFile.mock.calls.map(([url]) => url)).toEqual(['https://h/a']);
  });

  it('replaces the oldest of three cached previews', async () => {
    jest.useFakeTimers();
    const paths = [];
    for (const name of ['a', 'b', 'c', 'd']) {
      paths.push(await prepare(`https://h/${name}`));
      jest.advanceTimersByTime(1000);
    }
    jest.useRealTimers();
    const cached = await files.list('/cache/wechat_channels_video');
    expect(cached.map(({ path }) => path).sort()).toEqual(paths.slice(1).sort());
  });

  it('fails without leaving a file when the video is not playable', async () => {
    await expect(prepare('https://h/scrambled')).rejects.toThrow('视频处理失败');
    expect(await files.list('/cache/wechat_channels_video')).toEqual([]);
  });
});
