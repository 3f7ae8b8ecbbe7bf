import type { VideoModelConfig } from './videoModelApi';
import { type DurationRange, getAllowedVideoCounts, getDurationRange, getRatiosBesideCount } from './videoModels';
import type { VideoParams } from './videoParams';

/** One thing to choose in the parameter sheet. */
export type ParamSection = {
  kind: 'resolution' | 'ratio' | 'duration' | 'count' | 'other';
  /** For what one tool calls otherwise, or has alone. */
  title?: string;
  options: readonly string[];
  /** Takes the place of the options. */
  range?: DurationRange;
  chosen: string;
  onSelect: (option: string) => void;
};

/** What a model lets its user choose. `onChange` gets the one choice that changed. */
export function getParamSections(
  model: VideoModelConfig | undefined,
  { resolution, ratio, duration, videoCount }: VideoParams,
  onChange: (patch: Partial<VideoParams>) => void,
): ParamSection[] {
  if (!model) return [];
  return [
    {
      kind: 'resolution',
      options: model.resolution ?? [],
      chosen: resolution,
      onSelect: (option) => onChange({ resolution: option }),
    },
    {
      kind: 'ratio',
      options: getRatiosBesideCount(model),
      chosen: ratio,
      onSelect: (option) => onChange({ ratio: option }),
    },
    {
      kind: 'duration',
      options: model.duration ?? [],
      range: getDurationRange(model, resolution),
      chosen: duration,
      onSelect: (option) => onChange({ duration: option }),
    },
    {
      kind: 'count',
      options: getAllowedVideoCounts(model).map(String),
      chosen: String(videoCount),
      onSelect: (option) => onChange({ videoCount: Number(option) }),
    },
  ];
}
