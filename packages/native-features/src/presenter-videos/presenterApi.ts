import { type ApiFields, apiGet, apiPost } from '../core/api/call';
import { emitTaskSubmitSuccess } from '../core/appEvents';
import { TASK_TYPES } from '../core/tools';
import {
  anything,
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
  type Shape,
  someOf,
  text,
} from '../core/values/read';
import { isRecord } from '../core/values/records';

const offered = {
  id: numberOrText,
  title: maybe(text),
  /** Addresses may leave out the host of the CDN. */
  avatar: maybe(text),
  /** 1: everybody's, 2: the user's own. */
  type: maybe(number),
  is_use: maybe(flag),
};
const digitalHuman = record({ ...offered, name: maybe(text), source: maybe(number) });
const voice = record({ ...offered, url: maybe(text) });

/** Records go back with everything that the service has sent. */
export type OfferedDigitalHuman = Read<typeof digitalHuman> & ApiFields;
export type OfferedVoice = Read<typeof voice> & ApiFields;

const field = record({
  field: text,
  field_type: or(text, ''),
  description: or(text, ''),
  tips: maybe(text),
  required: or(flag, false),
  is_show: or(flag, false),
  value: anything,
  default_value: anything,
  digital_humans: maybeListOf(digitalHuman),
  voices: maybeListOf(voice),
});
export type VideoGenField = Read<typeof field>;

const config = record({
  task_type: or(number, TASK_TYPES.VIDEO_GENERATE),
  fields: someOf(field),
  digital_humans: listOf(digitalHuman),
  voices: listOf(voice),
});
export type PresenterConfig = Read<typeof config>;

/** Some answers have the setup in a record of its own. */
export const presenterConfig: Shape<PresenterConfig> = (value) =>
  config(isRecord(value) && !value.fields && isRecord(value.data) ? { ...value, ...value.data } : value);

/** What the user is asked for. */
export const fetchVideoGenConfig = () => apiGet('/api/hot_video_replicate/task_config', presenterConfig);

const mirrorDetail = record({ text: or(text, ''), duration: or(number, 0), custom_video_url: maybe(text) });
/** A scene of the video: the words that are spoken in it, and what covers the presenter meanwhile. */
export type MirrorDetail = Read<typeof mirrorDetail>;

const storyboard = record({
  /** "Success" and "Fail" are final. */
  status: text,
  mirror_details: listOf(mirrorDetail),
  global_context_prompt: or(text, ''),
});
export type Storyboard = Read<typeof storyboard>;

/** Has a copy cut into scenes. */
export async function submitStoryboardTask(request: { text: string }) {
  const answer = await apiPost('/api/hot_video_replicate/generate_mirror_character', record({ task_id: id }), request);
  emitTaskSubmitSuccess();
  return answer;
}
export const queryStoryboardTask = (request: { task_id: string }) =>
  apiGet('/api/hot_video_replicate/mirror_query', storyboard, request);
