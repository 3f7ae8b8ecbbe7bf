import type { VideoModelConfig } from './videoModelApi';
import {
  getAllowedVideoCounts,
  getDefaultVideoCountForModel,
  getDurationRange,
  isDurationInRange,
  snapVideoDuration,
} from './videoModels';

const createModel = (min_duration: number, max_duration: number, duration_step: number, default_duration?: number) => ({
  model_name: 'swift',
  resolution_config: [{ resolution: '1080p', min_duration, max_duration, duration_step, default_duration }],
});

it.each([
  [15, 14],
  [5, 6],
  [3, 4],
  [0, 4],
])('snaps %s to %s seconds in steps of 2 from 4 to 15', (seconds, expected) => {
  expect(snapVideoDuration(seconds, { min: 4, max: 15, step: 2 })).toBe(expected);
});

it.each<[string, VideoModelConfig, number | undefined]>([
  ['with a default on a step', createModel(5, 10, 2, 7), 7],
  ['with a default between two steps', createModel(5, 10, 2, 8), 9],
  ['without a default', createModel(5, 10, 2), 5],
  ['with a fractional step', createModel(5, 10, 0.5, 7), undefined],
  ['that ends before it starts', createModel(10, 5, 1, 7), undefined],
  ['that starts at 0', createModel(0, 5, 1, 3), undefined],
])('finds the default duration of a range %s', (_case, model, expected) => {
  expect(getDurationRange(model, '1080p')?.defaultValue).toBe(expected);
});

it.each([
  ['1080p', '14s', true],
  ['1080p', '15', false],
  ['1080p', '5', false],
  ['1080p', '', false],
  ['1080P', '15', true],
])('at %s the duration "%s" is valid: %s', (resolution, duration, expected) => {
  expect(isDurationInRange(createModel(4, 15, 2), resolution, duration)).toBe(expected);
});

it.each([
  [undefined, undefined, [1], 1],
  [[1, 2], 4, [1, 2], 1],
  [[1, 2], 2, [1, 2], 2],
  [[0, -1], 1, [], 1],
])('the counts %j with default %s allow %j and start with %s', (video_count, default_video_count, allowed, first) => {
  const model = { model_name: 'swift', video_count, default_video_count };
  expect(getAllowedVideoCounts(model)).toEqual(allowed);
  expect(getDefaultVideoCountForModel(model)).toBe(first);
});
