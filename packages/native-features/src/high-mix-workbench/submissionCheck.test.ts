import { GuideVideoStorageEvent } from '../core/storage/keyValueStores';
import type { EpisodeList } from './episodeList';
import { validateAlbumVideos, validateEpisodes } from './submissionCheck';

const MINUTE = 60;
const createVideos = (...minutes: number[]) =>
  minutes.map((length) => ({ id: String(length), uri: 'file:///a.mp4', duration: length * MINUTE }));

it.each([
  ['a single video', createVideos(1), 60, '请至少导入2个视频'],
  ['eleven videos', createVideos(...Array<number>(11).fill(1)), 60, '最多导入10个视频'],
  ['videos that are too long together', createVideos(31, 31), 60, '视频总长超出 60 分钟，请删除部分视频'],
  ['videos that are a second too long', createVideos(1, 1 / 60), 1, '视频总长超出 1 分钟，请删除部分视频'],
  ['videos of exactly the allowed length', createVideos(30, 30), 60, null],
  ['long videos without a limit', createVideos(31, 31), 0, null],
])('validates %s', (_case, list, max_video_duration, problem) => {
  GuideVideoStorageEvent.setString('guideVideo', { max_video_duration });
  expect(validateAlbumVideos(list)).toBe(problem);
});

const ready: EpisodeList = {
  status: 'ready',
  data: {
    task_id: 7,
    task_type: 1,
    baidu_material: '',
    selected_episode: ['a', 'b', 'c'].map((play_url) => ({ play_url, size: play_url === 'c' ? '0' : '12' })),
  },
  selectedPaths: ['a', 'b'],
};

it.each([
  ['are ready', 'search', {}, null],
  ['are missing', 'search', { data: null }, '请先获取剧集'],
  ['are still loading', 'search', { status: 'loading' }, '剧集准备中，请稍后重试'],
  ['have failed to load', 'search', { status: 'failed' }, '剧集加载失败，请重新选择剧集'],
  ['have failed to load again, from a cloud drive', 'baidu', { status: 'failed' }, null],
  ['are too few', 'search', { selectedPaths: ['a'] }, '请至少选择2集'],
  ['have no size', 'baidu', { selectedPaths: ['a', 'c'] }, '剧集文件大小无效，请重新获取剧集'],
] as const)('validates episodes that %s', (_case, source, change, problem) => {
  expect(validateEpisodes(source, { ...ready, ...change })).toBe(problem);
});
