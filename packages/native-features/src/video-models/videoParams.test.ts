import type { VideoModelConfig } from './videoModelApi';
import { applyModelDefaults, describeVideoParams, updateDurationParams, type VideoParams } from './videoParams';

const createRange = (resolution: string, max_duration: number, default_duration: number) => ({
  resolution,
  max_duration,
  default_duration,
  min_duration: 4,
  duration_step: 1,
});
const model: VideoModelConfig = {
  model_name: 'swift',
  default_resolution: '720p',
  default_ratio: '9:16',
  resolution_config: [createRange('1080p', 15, 6), createRange('720p', 10, 5)],
};
const params = { resolution: '1080p', ratio: '16:9', duration: '12', videoCount: 1 };

it.each<[string, Partial<VideoParams>, boolean, boolean, string | undefined, boolean | undefined]>([
  ['the current ratio', { ratio: '16:9' }, true, false, undefined, undefined],
  ['a duration out of range', { duration: '20' }, false, false, '15', true],
  ['a resolution', { resolution: '720p' }, true, false, '5', false],
  ['a resolution, preserving an edited duration', { resolution: '720p' }, true, true, '10', true],
  ['a resolution, with no edited duration to preserve', { resolution: '720p' }, false, true, '5', false],
  ['a resolution without a range', { resolution: '480p' }, true, false, '12', false],
  ['a ratio', { ratio: '1:1' }, true, false, '12', false],
  ['a ratio, preserving an edited duration', { ratio: '1:1' }, true, true, '12', true],
  ['a count', { videoCount: 2 }, true, false, '12', true],
])('updates the settings after selecting %s', (_case, patch, edited, preserves, duration, durationEdited) => {
  const change = updateDurationParams(params, patch, model, edited, preserves);
  expect(change).toEqual(duration ? { params: { ...params, ...patch, duration }, durationEdited } : {});
});

it('selects the nearest listed duration when the new resolution has no range', () => {
  const listed = { ...model, duration: ['5s', '10s'] };
  const change = updateDurationParams({ ...params, duration: '11' }, { resolution: '480p' }, listed, true, true);
  expect(change.params?.duration).toBe('10s');
});

it.each<[string, Partial<VideoModelConfig>, Partial<VideoParams>]>([
  [
    'the options closest to its defaults when it does not offer them',
    {
      resolution: ['480p', '1080P', '4K'],
      ratio: ['adaptive', '1:1', '3:4'],
      duration: ['5', '10'],
      default_duration: 8,
    },
    { resolution: '480p', ratio: '3:4', duration: '10' },
  ],
  [
    'the options closest to the previous ones when it has no defaults',
    { default_resolution: undefined, default_ratio: undefined, resolution: ['720P', '1080P'], ratio: ['9:16', '4:3'] },
    { resolution: '1080P', ratio: '4:3' },
  ],
])('a new model starts with %s', (_case, offered, expected) => {
  const next = { ...model, resolution_config: undefined, ...offered };
  expect(applyModelDefaults(params, next).params).toMatchObject(expected);
});

it.each([
  [true, '10'],
  [false, '5'],
])('a new model preserves the duration: %s', (preservesDuration, duration) => {
  expect(applyModelDefaults(params, model, preservesDuration)).toEqual({
    params: { resolution: '720p', ratio: '9:16', duration, videoCount: 1 },
    durationEdited: preservesDuration,
  });
});

it.each([
  [params, '1080p · 16:9 · 12s · 1条'],
  [{ resolution: '', ratio: 'adaptive', duration: '5秒' }, '自适应 · 5s'],
])('describes %j', (params, expected) => {
  expect(describeVideoParams(params)).toBe(expected);
});
