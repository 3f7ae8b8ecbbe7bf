import type { VideoModelConfig } from './videoModelApi';
import {
  findNearest,
  fitDuration,
  getDefaultVideoCountForModel,
  getDurationRange,
  getRatios,
  toSeconds,
} from './videoModels';

/** The settings that every model has. */
type DurationParams = { resolution: string; ratio: string; duration: string };
export type VideoParams = DurationParams & { videoCount: number };

/** Returns width / height of a ratio like "16:9", and undefined for other texts, like "adaptive". */
export function parseRatio(ratio: string) {
  const [width = 0, height = 0] = ratio.split(':').map(Number);
  return width > 0 && height > 0 ? width / height : undefined;
}

export const toRatioLabel = (ratio: string) => (ratio === 'adaptive' ? '自适应' : ratio);
export const toDurationLabel = (duration: string) => (toSeconds(duration) ? `${toSeconds(duration)}s` : duration);
export const toCountLabel = (count: number | string) => `${count}条`;

export const describeVideoParams = ({
  resolution,
  ratio,
  duration,
  videoCount,
}: DurationParams & Partial<VideoParams>) =>
  [resolution, toRatioLabel(ratio), toDurationLabel(duration), videoCount ? toCountLabel(videoCount) : '']
    .filter(Boolean)
    .join(' · ');

/** Returns 1080 for "1080p" and 2160 for "4K". */
const toHeight = (resolution: string) => Number.parseFloat(resolution) * (/k$/i.test(resolution) ? 540 : 1);
/** Logarithmic, so that twice and half the width are equally distant. */
const toLogRatio = (ratio: string) => Math.log(parseRatio(ratio) ?? Number.NaN);

/**
 * Returns the options closest to the model's defaults, or to the previous values if it has no defaults.
 * `preservesDuration`: keeps the previous duration as far as the model's range allows.
 */
export function getModelDefaults(
  model: VideoModelConfig,
  ratios: readonly string[],
  previous?: DurationParams,
  preservesDuration = false,
): DurationParams {
  const getDefault = (
    options: readonly string[],
    defaultValue = '',
    previousValue = '',
    toNumber: (value: string) => number,
  ) => (options.length > 0 ? findNearest(options, defaultValue || previousValue, toNumber) : defaultValue);
  const resolution = getDefault(model.resolution ?? [], model.default_resolution, previous?.resolution, toHeight);
  const preservedDuration = preservesDuration ? previous?.duration : undefined;
  const hasRange = getDurationRange(model, resolution) !== undefined;
  return {
    resolution,
    ratio: getDefault(ratios, model.default_ratio, previous?.ratio, toLogRatio),
    duration: fitDuration(model, resolution, hasRange ? preservedDuration : String(model.default_duration ?? '')),
  };
}

export const applyModelDefaults = <Params extends VideoParams>(
  params: Params,
  model: VideoModelConfig,
  preservesDuration = false,
) => ({
  params: {
    ...params,
    ...getModelDefaults(model, getRatios(model), params, preservesDuration),
    videoCount: getDefaultVideoCountForModel(model),
  },
  durationEdited: preservesDuration,
});

/**
 * Applies changed settings, and returns an empty object if none differs. A new resolution resets the duration, unless
 * the page preserves a duration that the user has set.
 */
export function updateDurationParams<Params extends DurationParams>(
  params: Params,
  patch: Partial<Params>,
  model: VideoModelConfig | undefined,
  durationEdited: boolean,
  preservesManualDuration = false,
): { params?: Params; durationEdited?: boolean } {
  const next = { ...params, ...patch };
  const hasChanged = (name: keyof Params) => next[name] !== params[name];
  if (!(Object.keys(patch) as (keyof Params)[]).some(hasChanged)) return {};

  const isReset = hasChanged('resolution') && !(preservesManualDuration && durationEdited);
  const clearsEdited = !preservesManualDuration && (hasChanged('resolution') || hasChanged('ratio'));
  return {
    params: { ...next, duration: fitDuration(model, next.resolution, next.duration, isReset) },
    durationEdited: !clearsEdited && (durationEdited || 'duration' in patch),
  };
}
