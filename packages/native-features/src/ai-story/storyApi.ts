import { type ApiFields, apiGet, apiPost } from '../core/api/call';
import { STORY_TASK_TYPES, type StoryKey } from '../core/tools';
import {
  flag,
  id,
  listOf,
  maybe,
  number,
  numberOrText,
  oneOf,
  or,
  type Read,
  record,
  type Shape,
  text,
} from '../core/values/read';
import { isRecord } from '../core/values/records';

const name = or(text, '');
const address = or(text, '');
const isDefault = or(flag, false);

const textLimit = record({
  /** In characters. */
  max_length: number,
  /** "non_whitespace_unicode" leaves out blanks. */
  count_rule: name,
  required: or(flag, false),
});
export type StoryTextLimit = Read<typeof textLimit>;
/** For texts that come without one. */
const USUAL_LIMIT: StoryTextLimit = { max_length: 2000, count_rule: '', required: true };

const storyCase = record({
  case_id: id,
  title: name,
  cover_url: address,
  /** Becomes the story's text. */
  story_description: name,
  video_url: address,
  sort_order: or(number, 0),
});
export type StoryCase = Read<typeof storyCase>;

/** Further fields are sent back as they came. */
export const videoOptions = record({
  model: name,
  resolution: name,
  ratio: name,
  duration_seconds: or(numberOrText, ''),
});
export type StoryVideoOptions = Read<typeof videoOptions>;

const sizeFields = {
  resolution: id,
  /** Shown instead of the resolution. */
  display_name: maybe(text),
  ratio: listOf(id),
};
const videoModel = record({
  model: id,
  display_name: name,
  is_default: isDefault,
  model_desc: maybe(text),
  tag_icon: maybe(text),
  resolution: listOf(record({ ...sizeFields, is_default: isDefault, duration_seconds: listOf(numberOrText) })),
});
export type StoryVideoModel = Read<typeof videoModel>;
const videoConfig = record({
  required: or(flag, false),
  default_options: or(videoOptions, { model: '', resolution: '', ratio: '', duration_seconds: '' }),
  model: listOf(videoModel),
});

export const imageOptions = record({ resolution: name, ratio: name });
export type StoryImageOptions = Read<typeof imageOptions>;
const imageConfig = record({
  default_options: or(imageOptions, { resolution: '', ratio: '' }),
  default_target_seconds: maybe(number),
  resolution: listOf(record(sizeFields)),
  target_duration_seconds: listOf(number),
});

const visualStyle = record({ style_id: maybe(id), style_name: text, image_url: text, description: maybe(text) });
const lifeCopyConfig = record({
  keyword_limit: or(textLimit, USUAL_LIMIT),
  source_text_limit: maybe(textLimit),
  visual_styles: listOf(visualStyle),
});

const narrator = record({
  voice_id: id,
  display_name: name,
  gender: maybe(text),
  audition_url: address,
  is_default: isDefault,
});
export type StoryVoice = Read<typeof narrator>;

const subtitleStyle = record({
  style_id: maybe(id),
  /** "无字幕" means none. */
  display_name: name,
  /** Tells the styles apart. */
  font_color: text,
  font_file_url: address,
  font_icon_url: address,
  is_default: isDefault,
});
export type StorySubtitleStyle = Read<typeof subtitleStyle>;

const subtitlePosition = record({
  value: text,
  display_name: name,
  is_default: isDefault,
  /** Fractions of the frame. */
  x_ratio: maybe(number),
  y_ratio: maybe(number),
  anchor: maybe(text),
});

/** Ratio → picture. */
const backgrounds: Shape<{ [ratio: string]: string | undefined }> = (value) =>
  Object.fromEntries(
    Object.entries(isRecord(value) ? value : {}).flatMap(([ratio, url]) =>
      typeof url === 'string' ? [[ratio, url]] : [],
    ),
  );

const fontSize = or(number, 24);
const narrationConfig = record({
  voice: listOf(narrator),
  subtitle_style: listOf(subtitleStyle),
  subtitle_position: listOf(subtitlePosition),
  default_font_size_px: fontSize,
  min_font_size_px: fontSize,
  max_font_size_px: fontSize,
  /** For the ratio 9:16, where `subtitle_background_image_urls` has none. */
  subtitle_background_image_url: maybe(text),
  subtitle_background_image_urls: backgrounds,
});

const track = record({ track_id: id, display_name: name, audio_url: address });

const storyConfig = record({
  story_key: oneOf(...(Object.keys(STORY_TASK_TYPES) as StoryKey[])),
  task_type: number,
  enabled: or(flag, false),
  sort_order: or(number, 0),
  display_name: name,
  description_limit: or(textLimit, USUAL_LIMIT),
  reference_config: or(
    record({
      enabled: or(flag, false),
      max_count: or(number, 0),
      /** 0: any size. */
      max_size_bytes: or(number, 0),
    }),
    { enabled: false, max_count: 0, max_size_bytes: 0 },
  ),
  hot_case: listOf(storyCase),
  video_config: maybe(videoConfig),
  image_config: maybe(imageConfig),
  life_copy_config: maybe(lifeCopyConfig),
  children_education_config: maybe(narrationConfig),
  bgm_config: maybe(record({ default_volume: or(number, 0.2), track: listOf(track) })),
});
/** What one kind of story asks for and offers. */
export type StoryConfig = Read<typeof storyConfig>;

export const getAiStoryConfigApi = () =>
  apiGet('/api/task/ai/story/config', record({ story_config: listOf(storyConfig) }));

export const keywordItem = record({ keyword: text });
export type StoryKeywordItem = Read<typeof keywordItem> & ApiFields;

const KEYWORD_COUNT = 5;

/** Starts looking for keywords of a life's story. */
export const generateStoryKeywordsApi = () =>
  apiPost('/api/task/ai/story/life-copy/keyword-list/generate', record({ exec_id: id }), { count: KEYWORD_COUNT });

export const queryStoryKeywordsApi = (exec_id: string) =>
  apiGet(
    '/api/task/ai/story/life-copy/keyword-list/result/query',
    record({
      /** "running" and "success", in any case. Whatever else means that it failed. */
      status: name,
      items: listOf(keywordItem),
      error_message: name,
    }),
    { exec_id },
  );
