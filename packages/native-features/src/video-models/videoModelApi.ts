import { type ApiFields, apiGet } from '../core/api/call';
import { templateParameters } from '../core/api/templateApi';
import {
  flag,
  id,
  listOf,
  maybe,
  maybeListOf,
  number,
  numberOrText,
  or,
  type Read,
  record,
  someOf,
  text,
} from '../core/values/read';

/** How long a video may be at one resolution, in seconds. */
const resolutionDuration = record({
  resolution: id,
  min_duration: number,
  max_duration: number,
  duration_step: or(number, 1),
  default_duration: maybe(number),
});
export type ResolutionDurationConfig = Read<typeof resolutionDuration>;

/** A model that makes videos, and what can be chosen with it. */
const videoModel = record({
  model_name: text,
  show_model_name: maybe(text),
  model_desc: maybe(text),
  tag_icon: maybe(text),
  is_default: maybe(flag),
  default_resolution: maybe(id),
  default_ratio: maybe(id),
  default_duration: maybe(numberOrText),
  default_video_count: maybe(number),
  resolution: maybeListOf(id),
  /** Read before `ratio`. */
  aspect_ratio: maybeListOf(id),
  ratio: maybeListOf(id),
  /** For models without a range in `resolution_config`. */
  duration: maybeListOf(id),
  video_count: maybeListOf(number),
  resolution_config: maybeListOf(resolutionDuration),
  /** Names under which the choices are sent. */
  duration_field: maybe(text),
  ratio_field: maybe(text),
  resolution_field: maybe(text),
  reference_audio: maybe(flag),
});
export type VideoModelConfig = Read<typeof videoModel>;

const languageFields = { name: text, icon: maybe(text), is_default: maybe(flag) };
const language = record(languageFields);
export type LanguageConfig = Read<typeof language>;
const region = record({ ...languageFields, code: numberOrText });
export type RegionConfig = Read<typeof region>;

const videoModelConfig = record({
  video_model_config: someOf(videoModel),
  region_config: listOf(region),
  language_config: listOf(language),
});
export const getVideoModelConfigApi = (request: { task_type?: number } = {}) =>
  apiGet('/api/task/video/model/config', videoModelConfig, request);

/** An example to imitate. Further fields carry its model and parameters, by their field names. */
const videoExample = record({
  id: number,
  title: or(text, ''),
  cover_url: or(text, ''),
  video_url: or(text, ''),
  prompt: or(text, ''),
  first_frame_url: maybe(text),
  last_frame_url: maybe(text),
});
export type AIVideoExample = Read<typeof videoExample> & ApiFields;

const quickOption = record({
  title: text,
  desc: or(text, ''),
  reference_image_url: maybe(text),
  first_frame_url: maybe(text),
  last_frame_url: maybe(text),
});
export type QuickOption = Read<typeof quickOption>;

const videoGenParams = record({
  task_type: maybe(number),
  /** `field` names the input parameter that holds the prompt. */
  prompt_config: maybe(record({ field: text, placeholder: maybe(text) })),
  templete_parameters: maybe(templateParameters),
  quick_option_list: listOf(quickOption),
  example_list: listOf(videoExample),
  /** Only for task types whose models are not asked for separately. */
  ai_video_model_config: maybeListOf(videoModel),
});
export type AIVideoGenParams = Read<typeof videoGenParams>;
export const getAiVideoGenParamsApi = (request: { task_type: number }) =>
  apiGet('/api/task/ai/video/gen/params', videoGenParams, request);
