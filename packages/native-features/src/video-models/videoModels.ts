import type { VideoModelConfig } from './videoModelApi';

/** The durations to choose from at one resolution, in seconds. */
export type DurationRange = { min: number; max: number; step: number; defaultValue: number };

export const getDefaultModelConfig = (models: readonly VideoModelConfig[]) =>
  models.find((model) => model.is_default) ?? models[0];

export const getModelConfigByName = (models: readonly VideoModelConfig[], name?: string) =>
  models.find((model) => model.model_name === name) ?? getDefaultModelConfig(models);

export const getVideoModelShowName = (model: VideoModelConfig) => model.show_model_name?.trim() || model.model_name;

/** The seconds in "10", "10s" or "10秒"; 0 without any. */
export const toSeconds = (duration = '') => Number.parseFloat(duration) || 0;

/** The nearest duration that can be chosen. Steps count from the shortest, so the longest may be out of reach. */
export function snapVideoDuration(seconds: number, { min, max, step }: Omit<DurationRange, 'defaultValue'>) {
  const nearest = Math.round((seconds - min) / step);
  const last = Math.floor((max - min) / step);
  return min + step * Math.max(0, Math.min(nearest, last));
}

/** Undefined: the model has a list of durations instead. */
export function getDurationRange(model?: VideoModelConfig, resolution?: string): DurationRange | undefined {
  const found = model?.resolution_config?.find((entry) => entry.resolution === resolution);
  if (!found) return undefined;
  const { min_duration: min, max_duration: max, duration_step: step, default_duration = min } = found;
  if (![min, max, step].every(Number.isInteger) || min <= 0 || max < min || step <= 0) return undefined;
  return { min, max, step, defaultValue: snapVideoDuration(default_duration, { min, max, step }) };
}

/** The offered value that comes closest to the wished one; the first where they can't be compared. */
export function findNearest(offered: readonly string[] = [], wished = '', measure: (value: string) => number) {
  if (offered.length === 0 || offered.includes(wished)) return wished;
  const distanceOf = (value: string) => {
    const distance = Math.abs(measure(value) - measure(wished));
    return Number.isNaN(distance) ? Number.POSITIVE_INFINITY : distance;
  };
  return offered.reduce((nearest, value) => (distanceOf(value) < distanceOf(nearest) ? value : nearest));
}

/** A duration as the model allows it at a resolution; the range's default without one, or when it is reset. */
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

export const getRatios = ({ aspect_ratio, ratio }: VideoModelConfig) => aspect_ratio ?? ratio ?? [];
/** Tools that choose a count go by `ratio`, where a model has two lists. */
export const getRatiosBesideCount = ({ aspect_ratio, ratio }: VideoModelConfig) => ratio ?? aspect_ratio ?? [];

/** How many videos one task may make. */
export const getAllowedVideoCounts = ({ video_count }: VideoModelConfig) =>
  video_count?.length ? video_count.filter((count) => count > 0) : [1];

/** For whoever wants one, and gets more only where the service makes them only together. */
export const getFewest = (counts: readonly number[]) => (counts.length > 0 ? Math.min(...counts) : 1);

export function getDefaultVideoCountForModel(model: VideoModelConfig) {
  const counts = getAllowedVideoCounts(model);
  return counts.find((count) => count === model.default_video_count) ?? counts[0] ?? 1;
}
