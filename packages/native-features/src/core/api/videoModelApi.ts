import { apiGet, type NumberOrText } from './call';
import type { TemplateParameters } from './templateApi';

/** How long a video may be at one resolution, in seconds. */
export type ResolutionDurationConfig = {
  resolution: string;
  min_duration: NumberOrText;
  max_duration: NumberOrText;
  duration_step: NumberOrText;
  default_duration: NumberOrText;
};

/** A model that makes videos, and what can be chosen with it. */
export type VideoModelConfig = {
  model_name: string;
  show_model_name?: string;
  model_desc?: string;
  tag_icon?: string;
  is_default?: boolean;
  default_resolution?: string;
  default_ratio?: string;
  default_duration?: NumberOrText;
  default_video_count?: number;
  resolution?: string[];
  /** Read before `ratio`. */
  aspect_ratio?: string[];
  ratio?: string[];
  /** For models without a range in `resolution_config`. */
  duration?: string[];
  video_count?: number[];
  resolution_config?: ResolutionDurationConfig[];
  /** Names under which the choices are sent. */
  duration_field?: string;
  ratio_field?: string;
  resolution_field?: string;
  reference_audio?: boolean;
};

export type LanguageConfig = { name: string; icon?: string; is_default?: boolean };
export type RegionConfig = LanguageConfig & { code: NumberOrText };

export const getVideoModelConfigApi = (request: { task_type?: number } = {}) =>
  apiGet<{
    video_model_config?: VideoModelConfig[];
    region_config?: RegionConfig[];
    language_config?: LanguageConfig[];
  }>('/api/task/video/model/config', request);

/** An example to imitate. Further fields carry its model and parameters, by their field names. */
export type AIVideoExample = {
  id: number;
  title: string;
  cover_url: string;
  video_url: string;
  prompt: string;
  first_frame_url?: string;
  last_frame_url?: string;
  [parameter: string]: unknown;
};

export type QuickOption = {
  title: string;
  desc: string;
  reference_image_url?: string;
  first_frame_url?: string;
  last_frame_url?: string;
};

export type AIVideoGenParams = {
  task_type: number;
  /** `field` names the input parameter that holds the prompt. */
  prompt_config?: { field: string; placeholder?: string };
  templete_parameters?: TemplateParameters;
  quick_option_list?: QuickOption[];
  example_list?: AIVideoExample[];
  /** Only for task types whose models are not asked for separately. */
  ai_video_model_config?: VideoModelConfig[];
};
export const getAiVideoGenParamsApi = (request: { task_type: number }) =>
  apiGet<AIVideoGenParams | undefined>('/api/task/ai/video/gen/params', request);
