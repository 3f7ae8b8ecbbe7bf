import type { StoryConfig, StoryVideoOptions } from './storyApi';
import { getDefault } from './storyDraft';

/** The service sends some durations as numbers, others as text. */
export const sameDurationSeconds = (one: number | string, other: number | string) => String(one) === String(other);

export const findVideoModel = ({ video_config }: StoryConfig, name: string) =>
  video_config?.model.find(({ model }) => model === name);

/** Changes the options, and replaces those that the model then does not support. */
export function changeVideoOptions(
  config: StoryConfig,
  video: StoryVideoOptions,
  patch: Partial<StoryVideoOptions>,
): StoryVideoOptions {
  const next = { ...video, ...patch };
  const sizes = findVideoModel(config, next.model)?.resolution ?? [];
  const size = sizes.find(({ resolution }) => resolution === next.resolution) ?? getDefault(sizes);
  if (!size) return video;
  const { resolution, ratio, duration_seconds } = size;
  return {
    ...next,
    resolution,
    ratio: ratio.includes(next.ratio) ? next.ratio : (ratio[0] ?? ''),
    duration_seconds: duration_seconds.some((seconds) => sameDurationSeconds(seconds, next.duration_seconds))
      ? next.duration_seconds
      : (duration_seconds[0] ?? ''),
  };
}

/** Whether the model supports the combination of options. */
export function isVideoOffered(config: StoryConfig, { model, resolution, ratio, duration_seconds }: StoryVideoOptions) {
  const size = findVideoModel(config, model)?.resolution.find((offered) => offered.resolution === resolution);
  return Boolean(
    size?.ratio.includes(ratio) &&
      size.duration_seconds.some((seconds) => sameDurationSeconds(seconds, duration_seconds)),
  );
}
