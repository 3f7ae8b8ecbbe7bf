import { type ApiFields, apiGet, apiPost } from '../core/api/call';
import { emitTaskSubmitSuccess } from '../core/appEvents';
import { TASK_TYPES } from '../core/tools';
import { isRecord } from '../core/utils/records';
import {
  anything,
  flag,
  type Infer,
  id,
  listOf,
  nonEmptyListOf,
  number,
  numberOrText,
  optional,
  optionalListOf,
  record,
  type Schema,
  text,
  withDefault,
} from '../core/utils/schema';

const offered = {
  id: numberOrText,
  title: optional(text),
  /** Addresses may leave out the host of the CDN. */
  avatar: optional(text),
  /** 1: everybody's, 2: the user's own. */
  type: optional(number),
  is_use: optional(flag),
};
const digitalHuman = record({ ...offered, name: optional(text), source: optional(number) });
const voice = record({ ...offered, url: optional(text) });

/** Records go back with everything that the service has sent. */
export type OfferedDigitalHuman = Infer<typeof digitalHuman> & ApiFields;
export type OfferedVoice = Infer<typeof voice> & ApiFields;

const field = record({
  field: text,
  field_type: withDefault(text, ''),
  description: withDefault(text, ''),
  tips: optional(text),
  required: withDefault(flag, false),
  is_show: withDefault(flag, false),
  value: anything,
  default_value: anything,
  digital_humans: optionalListOf(digitalHuman),
  voices: optionalListOf(voice),
});
export type VideoGenField = Infer<typeof field>;

const config = record({
  task_type: withDefault(number, TASK_TYPES.VIDEO_GENERATE),
  fields: nonEmptyListOf(field),
  digital_humans: listOf(digitalHuman),
  voices: listOf(voice),
});
export type PresenterConfig = Infer<typeof config>;

/** Some answers have the setup in a record of its own. */
export const presenterConfig: Schema<PresenterConfig> = (value) =>
  config(isRecord(value) && !value.fields && isRecord(value.data) ? { ...value, ...value.data } : value);

/** What the user is asked for. */
export const fetchVideoGenConfig = () => apiGet('/api/hot_video_replicate/task_config', presenterConfig);

const mirrorDetail = record({
  text: withDefault(text, ''),
  duration: withDefault(number, 0),
  custom_video_url: optional(text),
});
/** A scene of the video: the words that are spoken in it, and what covers the presenter meanwhile. */
export type MirrorDetail = Infer<typeof mirrorDetail>;

const storyboard = record({
  /** "Success" and "Fail" are final. */
  status: text,
  mirror_details: listOf(mirrorDetail),
  global_context_prompt: withDefault(text, ''),
});
export type Storyboard = Infer<typeof storyboard>;

/** Has a copy cut into scenes. */
export async function submitStoryboardTask(request: { text: string }) {
  const answer = await apiPost('/api/hot_video_replicate/generate_mirror_character', record({ task_id: id }), request);
  emitTaskSubmitSuccess();
  return answer;
}
export const queryStoryboardTask = (request: { task_id: string }) =>
  apiGet('/api/hot_video_replicate/mirror_query', storyboard, request);
