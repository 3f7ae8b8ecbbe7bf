import type { GalleryAsset } from 'platform/src/gallery/gallery';
import { videoDuplicationMsgApi } from '../core/api/toolsApi';
import { GuideVideoStorageEvent } from '../core/storage/keyValueStores';
import { getMaxVideoMinutes } from '../core/storage/mediaLimits';
import { showToast } from '../core/toast';
import { copyPickedVideo } from './copyPickedVideo';
import { importVideo } from './importVideo';

const URI = 'file:///album/a.mp4';
jest.mock('platform/src/gallery/gallery', () => ({ gallery: { getLocalUri: async () => 'file:///album/a.mp4' } }));
jest.mock('platform/src/files/files', () => ({ files: { stat: async () => ({ size: 2_097_152, modifiedAt: 1 }) } }));
jest.mock('../core/toast', () => ({ showToast: jest.fn() }));
jest.mock('../core/api/toolsApi', () => ({ videoDuplicationMsgApi: jest.fn(async () => ({})) }));
jest.mock('./copyPickedVideo', () => ({ copyPickedVideo: jest.fn() }));
const mockCopy = jest.mocked(copyPickedVideo);

const VIDEO: GalleryAsset = { id: '1', uri: '', filename: '', width: 0, height: 0, duration: 600, mediaType: 'video' };

async function pick(limits: object) {
  GuideVideoStorageEvent.setString('guideVideo', limits);
  return importVideo(VIDEO, { taskType: 4, maxMinutes: getMaxVideoMinutes() });
}

beforeEach(() => {
  jest.clearAllMocks();
  mockCopy.mockResolvedValue('file:///cache/a.mp4');
});

it.each([
  ['no limits', {}],
  ['limits of 0', { max_video_duration: 0, video_max_size: '0' }],
  ['exactly the limits', { max_video_duration: '10', video_max_size: '2048' }],
])('imports a video of 10 minutes and 2 MB with %s', async (_case, limits) => {
  expect(await pick(limits)).toEqual({ uri: URI, videoUrl: 'file:///cache/a.mp4' });
  expect(showToast).not.toHaveBeenCalled();
});

it.each([
  ['too long and too large', { max_video_duration: 9, video_max_size: 1 }, '视频时长超出9分钟，请重新选取'],
  ['too large', { video_max_size: 2047 }, '视频大小超过 2MB，请重新选择'],
])('does not copy a video that is %s', async (_case, limits, message) => {
  expect(await pick(limits)).toBeNull();
  expect(jest.mocked(showToast).mock.calls).toEqual([[message]]);
  expect(mockCopy).not.toHaveBeenCalled();
});

it('shows and reports that a copy has failed', async () => {
  mockCopy.mockRejectedValue(new Error('No space left'));
  expect(await pick({})).toBeNull();
  expect(jest.mocked(showToast).mock.calls).toEqual([['视频获取失败']]);
  expect(videoDuplicationMsgApi).toHaveBeenCalledWith({
    type: expect.stringContaining('智能包装-本地上传视频-1210100-error'),
    msg: '"No space left"',
  });
});
