import type { VideoModelConfig } from './videoModelApi';
import {
  findNearest,
  fitDuration,
  getDefaultVideoCountForModel,
  getDurationRange,
  getRatiosBesideCount,
  toSeconds,
} from './videoModels';

/** What can be chosen with every model. */
type DurationParams = { resolution: string; ratio: string; duration: string };
export type VideoParams = DurationParams & { videoCount: number };

/** Width to height of a ratio like "16:9"; undefined for what is none, like "adaptive". */
export function getProportion(ratio: string) {
  const [width = 0, height = 0] = ratio.split(':').map(Number);
  return width > 0 && height > 0 ? width / height : undefined;
}

export const toRatioLabel = (ratio: string) => (ratio === 'adaptive' ? '自适应' : ratio);
export const toDurationLabel = (duration: string) => (toSeconds(duration) ? `${toSeconds(duration)}s` : duration);
export const toCountLabel = (count: number | string) => `${count}条`;

/** The choices in one line. */
export const describeVideoParams = ({
  resolution,
  ratio,
  duration,
  videoCount,
}: DurationParams & Partial<VideoParams>) =>
  [resolution, toRatioLabel(ratio), toDurationLabel(duration), videoCount ? toCountLabel(videoCount) : '']
    .filter(Boolean)
    .join(' · ');

/** The lines of "1080p" and of "4K". */
const toLines = (resolution: string) => Number.parseFloat(resolution) * (/k$/i.test(resolution) ? 540 : 1);
/** Twice as wide is as far away as half as wide. */
const toBreadth = (ratio: string) => Math.log(getProportion(ratio) ?? Number.NaN);

/**
 * What a model starts with: its defaults, or what it offers nearest to them and to the former choice. A duration to keep
 * stays, as far as the model's range allows.
 */
export function getModelDefaults(
  model: VideoModelConfig,
  ratios: readonly string[],
  former?: DurationParams,
  keepsDuration = false,
): DurationParams {
  const start = (offered: readonly string[], byDefault = '', chosen = '', measure: (value: string) => number) =>
    offered.length > 0 ? findNearest(offered, byDefault || chosen, measure) : byDefault;
  const resolution = start(model.resolution ?? [], model.default_resolution, former?.resolution, toLines);
  const kept = keepsDuration ? former?.duration : undefined;
  const hasRange = getDurationRange(model, resolution) !== undefined;
  return {
    resolution,
    ratio: start(ratios, model.default_ratio, former?.ratio, toBreadth),
    duration: fitDuration(model, resolution, hasRange ? kept : String(model.default_duration ?? '')),
  };
}

/** The choices that a model starts with. `keepsDuration`: the user set it by hand, and wants to keep it. */
export const takeModelDefaults = <Params extends VideoParams>(
  params: Params,
  model: VideoModelConfig,
  keepsDuration = false,
) => ({
  params: {
    ...params,
    ...getModelDefaults(model, getRatiosBesideCount(model), params, keepsDuration),
    videoCount: getDefaultVideoCountForModel(model),
  },
  durationEdited: keepsDuration,
});

/**
 * What a store has to take over after a choice; nothing when it changes nothing. A new resolution brings its own
 * duration, unless the user set one by hand on a page that preserves it.
 */
export function updateDurationParams<Params extends DurationParams>(
  params: Params,
  patch: Partial<Params>,
  model: VideoModelConfig | undefined,
  durationEdited: boolean,
  preservesManual = false,
): { params?: Params; durationEdited?: boolean } {
  const next = { ...params, ...patch };
  const isNew = (name: keyof Params) => next[name] !== params[name];
  if (!(Object.keys(patch) as (keyof Params)[]).some(isNew)) return {};

  const isReset = isNew('resolution') && !(preservesManual && durationEdited);
  const forgetsEdit = !preservesManual && (isNew('resolution') || isNew('ratio'));
  return {
    params: { ...next, duration: fitDuration(model, next.resolution, next.duration, isReset) },
    durationEdited: !forgetsEdit && (durationEdited || 'duration' in patch),
  };
}
