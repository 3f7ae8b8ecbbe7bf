import { GuideVideoStorageEvent } from '../core/storage/keyValueStores';
import type { MaterialSlot } from './materialSlot';
import { findAlbumProblem, findEpisodeProblem } from './submissionCheck';

const MINUTE = 60;
const videos = (...minutes: number[]) =>
  minutes.map((length) => ({ id: String(length), uri: 'file:///a.mp4', duration: length * MINUTE }));

it.each([
  ['one', videos(1), 60, '请至少导入2个视频'],
  ['eleven', videos(...Array<number>(11).fill(1)), 60, '最多导入10个视频'],
  ['too long together', videos(31, 31), 60, '视频总长超出 60 分钟，请删除部分视频'],
  ['a second too long', videos(1, 1 / 60), 1, '视频总长超出 1 分钟，请删除部分视频'],
  ['exactly as long as allowed', videos(30, 30), 60, null],
  ['long, without a limit', videos(31, 31), 0, null],
])('videos of the album: %s', (_case, list, max_video_duration, problem) => {
  GuideVideoStorageEvent.setString('guideVideo', { max_video_duration });
  expect(findAlbumProblem(list)).toBe(problem);
});

const ready: MaterialSlot = {
  status: 'ready',
  data: {
    ...{ task_id: 7, task_type: 1, baidu_material: '' },
    selected_episode: ['a', 'b', 'c'].map((play_url) => ({ play_url, size: play_url === 'c' ? '0' : '12' })),
  },
  selectedPaths: ['a', 'b'],
};

it.each([
  ['ready', 'search', {}, null],
  ['missing', 'search', { data: null }, '请先获取剧集'],
  ['not confirmed yet', 'search', { status: 'loading' }, '剧集准备中，请稍后重试'],
  ['not confirmed', 'search', { status: 'failed' }, '剧集加载失败，请重新选择剧集'],
  ['of a cloud drive, which failed to load anew', 'baidu', { status: 'failed' }, null],
  ['too few', 'search', { selectedPaths: ['a'] }, '请至少选择2集'],
  ['of no size', 'baidu', { selectedPaths: ['a', 'c'] }, '剧集文件大小无效，请重新获取剧集'],
] as const)('episodes that are %s', (_case, source, change, problem) => {
  expect(findEpisodeProblem(source, { ...ready, ...change })).toBe(problem);
});
