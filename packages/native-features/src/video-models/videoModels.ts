import type { VideoModelConfig } from './videoModelApi';

/** The possible durations at one resolution, in seconds. */
export type DurationRange = { min: number; max: number; step: number; defaultValue: number };

export const getDefaultModelConfig = (models: readonly VideoModelConfig[]) =>
  models.find((model) => model.is_default) ?? models[0];

export const getModelConfigByName = (models: readonly VideoModelConfig[], name?: string) =>
  models.find((model) => model.model_name === name) ?? getDefaultModelConfig(models);

export const getVideoModelShowName = (model: VideoModelConfig) => model.show_model_name?.trim() || model.model_name;

/** Parses "10", "10s" and "10秒". Returns 0 for a text without a number. */
export const toSeconds = (duration = '') => Number.parseFloat(duration) || 0;

/** Returns the nearest valid duration. Steps count from `min`, so `max` itself can be invalid. */
export function snapVideoDuration(seconds: number, { min, max, step }: Omit<DurationRange, 'defaultValue'>) {
  const nearest = Math.round((seconds - min) / step);
  const last = Math.floor((max - min) / step);
  return min + step * Math.max(0, Math.min(nearest, last));
}

/** Returns undefined if the model has a list of durations instead. */
export function getDurationRange(model?: VideoModelConfig, resolution?: string): DurationRange | undefined {
  const config = model?.resolution_config?.find((entry) => entry.resolution === resolution);
  if (!config) return undefined;
  const { min_duration: min, max_duration: max, duration_step: step, default_duration = min } = config;
  if (![min, max, step].every(Number.isInteger) || min <= 0 || max < min || step <= 0) return undefined;
  return { min, max, step, defaultValue: snapVideoDuration(default_duration, { min, max, step }) };
}

/** Returns the option closest to `wanted`, or the first one if they can't be compared. */
export function findNearest(options: readonly string[] = [], wanted = '', toNumber: (value: string) => number) {
  if (options.length === 0 || options.includes(wanted)) return wanted;
  const getDistance = (value: string) => {
    const distance = Math.abs(toNumber(value) - toNumber(wanted));
    return Number.isNaN(distance) ? Number.POSITIVE_INFINITY : distance;
  };
  return options.reduce((nearest, value) => (getDistance(value) < getDistance(nearest) ? value : nearest));
}

/** Returns the nearest duration that the model allows, or the default of its range on a reset or without a duration. */
export function fitDuration(model: VideoModelConfig | undefined, resolution = '', duration = '', isReset = false) {
  const range = getDurationRange(model, resolution);
  if (!range) return findNearest(model?.duration, duration, toSeconds);
  const seconds = isReset ? 0 : toSeconds(duration);
  return String(seconds ? snapVideoDuration(seconds, range) : range.defaultValue);
}

export function isDurationInRange(model: VideoModelConfig | undefined, resolution: string, duration: string) {
  const range = getDurationRange(model, resolution);
  const seconds = toSeconds(duration);
  return !range || snapVideoDuration(seconds, range) === seconds;
}

/** If a model has both lists, tools with a template use `aspect_ratio`, all others `ratio`. */
export const getTemplateRatios = ({ aspect_ratio, ratio }: VideoModelConfig) => aspect_ratio ?? ratio ?? [];
export const getRatios = ({ aspect_ratio, ratio }: VideoModelConfig) => ratio ?? aspect_ratio ?? [];

/** The numbers of videos that one task can create. */
export const getAllowedVideoCounts = ({ video_count }: VideoModelConfig) =>
  video_count?.length ? video_count.filter((count) => count > 0) : [1];

/** For tools that need one video. Some models always create several. */
export const getSmallestCount = (counts: readonly number[]) => (counts.length > 0 ? Math.min(...counts) : 1);

export function getDefaultVideoCountForModel(model: VideoModelConfig) {
  const counts = getAllowedVideoCounts(model);
  return counts.find((count) => count === model.default_video_count) ?? counts[0] ?? 1;
}
