import {
  changeVideoChoice,
  chooseVideoModel,
  findChoiceProblem,
  startVideoChoice,
  takeOneVideo,
  toModelOptions,
} from './videoChoice';
import type { VideoModelConfig } from './videoModelApi';

const range = { min_duration: 4, max_duration: 10, duration_step: 2, default_duration: 6 };
const swift: VideoModelConfig = {
  model_name: 'swift',
  default_resolution: '720p',
  default_ratio: '9:16',
  default_video_count: 2,
  video_count: [1, 2],
  resolution_config: [{ resolution: '720p', ...range }],
};
const calm: VideoModelConfig = { ...swift, model_name: 'calm', default_resolution: '1080p', default_duration: '5s' };

const offer = {
  video_model_config: [swift, calm],
  region_config: [
    { name: '中国大陆', code: 'CN' },
    { name: '东南亚', code: 'SEA', is_default: true },
  ],
  language_config: [{ name: '英语' }],
};
const start = startVideoChoice(offer);

it('starts with the defaults of the service, and with the tool’s own where there are none', () => {
  const params = { resolution: '720p', ratio: '9:16', duration: '6', region: '东南亚' };
  expect(start).toEqual({ model: swift, durationEdited: false, params: { ...params, language: '', videoCount: 2 } });
  const own = startVideoChoice(offer, { region: '亚洲', language: '简体中文', videoCount: 1 });
  expect(own.params).toEqual({ ...params, language: '简体中文', videoCount: 1 });
});

it.each([
  [[1, 2], 1],
  [[4, 2], 2],
  [[0], 1],
])('a model that makes %p videos at once makes %d for whoever wants one', (video_count, expected) => {
  const choice = startVideoChoice({ ...offer, video_model_config: [{ ...swift, video_count }] });
  expect(takeOneVideo(choice).params).toEqual({ ...choice.params, videoCount: expected });
});

it('keeps region and language with another model, and a duration set by hand where the page preserves it', () => {
  const edited = changeVideoChoice(start, { duration: '10' }, true);
  expect(chooseVideoModel(edited, swift, true).params).toEqual({ ...start.params, duration: '10' });
  expect(chooseVideoModel(edited, swift, false).params).toEqual(start.params);
});

it.each([
  ['without models', startVideoChoice({ ...offer, video_model_config: [] }), '请选择视频模型'],
  [
    'between two steps',
    { ...start, params: { ...start.params, duration: '7' } },
    '当前时长不符合所选分辨率，请重新选择时长',
  ],
  ['without a ratio', { ...start, params: { ...start.params, ratio: '' } }, '请选择分辨率、比例与时长'],
  ['that is complete', start, undefined],
])('a choice %s', (_case, choice, problem) => {
  expect(findChoiceProblem(choice)).toBe(problem);
});

it('sends whole seconds, and only what the tool asks for', () => {
  expect(toModelOptions({ ...start, params: { ...start.params, duration: '10s' } })).toEqual({
    ...{ model: 'swift', duration: 10, resolution: '720p', ratio: '9:16' },
    region: '东南亚',
  });
});
