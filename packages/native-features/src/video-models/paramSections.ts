import type { VideoModelConfig } from './videoModelApi';
import { type DurationRange, getAllowedVideoCounts, getDurationRange, getRatios } from './videoModels';
import type { VideoParams } from './videoParams';

/** One setting in the parameter sheet. */
export type ParamSection = {
  kind: 'resolution' | 'ratio' | 'duration' | 'count' | 'other';
  /** Replaces the default title. Needed for the kind `other`. */
  title?: string;
  options: readonly string[];
  /** Shows a slider instead of the options. */
  range?: DurationRange;
  selected: string;
  onSelect: (option: string) => void;
};

/** The settings that the model offers. `onChange` receives only the changed setting. */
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
      selected: resolution,
      onSelect: (option) => onChange({ resolution: option }),
    },
    {
      kind: 'ratio',
      options: getRatios(model),
      selected: ratio,
      onSelect: (option) => onChange({ ratio: option }),
    },
    {
      kind: 'duration',
      options: model.duration ?? [],
      range: getDurationRange(model, resolution),
      selected: duration,
      onSelect: (option) => onChange({ duration: option }),
    },
    {
      kind: 'count',
      options: getAllowedVideoCounts(model).map(String),
      selected: String(videoCount),
      onSelect: (option) => onChange({ videoCount: Number(option) }),
    },
  ];
}
