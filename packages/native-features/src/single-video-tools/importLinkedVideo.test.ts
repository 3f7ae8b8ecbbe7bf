import { videoDuration } from 'platform/src/videoDuration/videoDuration';
import { configure } from '../core/config';
import type { HostConfig } from '../core/config.types';
import { importLinkedVideo } from './importLinkedVideo';

jest.mock('platform/src/videoDuration/videoDuration', () => ({ videoDuration: { read: jest.fn() } }));

const httpPost = jest.fn();
configure({ getHost: async () => ({ apiHost: 'https://api.test' }) as HostConfig, httpPost });

const SHARED = ' 看看这个 https://v.test/abc 复制打开 ';
const importWith = (data: object) => {
  httpPost.mockResolvedValue({ code: 200, data });
  return importLinkedVideo(SHARED, new AbortController().signal);
};

it('sends the whole shared text to find the video', async () => {
  jest.mocked(videoDuration.read).mockResolvedValue(12.4);
  const video = await importWith({ video_link: 'HTTPS://videos.test/a.mp4', cover_image: 'https://videos.test/a.jpg' });
  expect(video).toEqual({
    videoUrl: 'HTTPS://videos.test/a.mp4',
    source: 'link',
    duration: '00:12',
    durationSeconds: 12.4,
    faceImg: 'https://videos.test/a.jpg',
  });
  expect(httpPost).toHaveBeenCalledWith({
    url: 'https://api.test/api/video/extract',
    data: { share_url: SHARED },
    timeout: 30_000,
  });
});

it.each([
  ['a response without a URL', {}, '提取结果没有可用的视频链接'],
  ['a URL that can’t play', { video_link: 'ftp://videos.test/a.mp4' }, '提取结果没有可用的视频链接'],
  [
    'an encrypted video without its key',
    { video_link: 'https://videos.test/a.mp4', platform: 'wechat_channels' },
    '视频号提取结果缺少解密信息',
  ],
])('rejects %s', async (_case, data, message) => {
  await expect(importWith(data)).rejects.toThrow(message);
});
