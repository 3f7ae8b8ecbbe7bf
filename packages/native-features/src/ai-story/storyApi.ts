import { type ApiFields, apiGet, apiPost } from '../core/api/call';
import { STORY_TASK_TYPES, type StoryKey } from '../core/tools';
import { isRecord } from '../core/utils/records';
import {
  flag,
  type Infer,
  id,
  listOf,
  number,
  numberOrText,
  oneOf,
  optional,
  record,
  type Schema,
  text,
  withDefault,
} from '../core/utils/schema';

const name = withDefault(text, '');
const address = withDefault(text, '');
const isDefault = withDefault(flag, false);

const textLimit = record({
  /** In characters. */
  max_length: number,
  /** "non_whitespace_unicode" leaves out blanks. */
  count_rule: name,
  required: withDefault(flag, false),
});
export type StoryTextLimit = Infer<typeof textLimit>;
/** For texts that come without one. */
const USUAL_LIMIT: StoryTextLimit = { max_length: 2000, count_rule: '', required: true };

const storyCase = record({
  case_id: id,
  title: name,
  cover_url: address,
  /** Becomes the story's text. */
  story_description: name,
  video_url: address,
  sort_order: withDefault(number, 0),
});
export type StoryCase = Infer<typeof storyCase>;

/** Further fields are sent back as they came. */
export const videoOptions = record({
  model: name,
  resolution: name,
  ratio: name,
  duration_seconds: withDefault(numberOrText, ''),
});
export type StoryVideoOptions = Infer<typeof videoOptions>;

const sizeFields = {
  resolution: id,
  /** Shown instead of the resolution. */
  display_name: optional(text),
  ratio: listOf(id),
};
const videoModel = record({
  model: id,
  display_name: name,
  is_default: isDefault,
  model_desc: optional(text),
  tag_icon: optional(text),
  resolution: listOf(record({ ...sizeFields, is_default: isDefault, duration_seconds: listOf(numberOrText) })),
});
export type StoryVideoModel = Infer<typeof videoModel>;
const videoConfig = record({
  required: withDefault(flag, false),
  default_options: withDefault(videoOptions, { model: '', resolution: '', ratio: '', duration_seconds: '' }),
  model: listOf(videoModel),
});

export const imageOptions = record({ resolution: name, ratio: name });
export type StoryImageOptions = Infer<typeof imageOptions>;
const imageConfig = record({
  default_options: withDefault(imageOptions, { resolution: '', ratio: '' }),
  default_target_seconds: optional(number),
  resolution: listOf(record(sizeFields)),
  target_duration_seconds: listOf(number),
});

const visualStyle = record({ style_id: optional(id), style_name: text, image_url: text, description: optional(text) });
const lifeCopyConfig = record({
  keyword_limit: withDefault(textLimit, USUAL_LIMIT),
  source_text_limit: optional(textLimit),
  visual_styles: listOf(visualStyle),
});

const narrator = record({
  voice_id: id,
  display_name: name,
  gender: optional(text),
  audition_url: address,
  is_default: isDefault,
});
export type StoryVoice = Infer<typeof narrator>;

const subtitleStyle = record({
  style_id: optional(id),
  /** "无字幕" means none. */
  display_name: name,
  /** Tells the styles apart. */
  font_color: text,
  font_file_url: address,
  font_icon_url: address,
  is_default: isDefault,
});
export type StorySubtitleStyle = Infer<typeof subtitleStyle>;

const subtitlePosition = record({
  value: text,
  display_name: name,
  is_default: isDefault,
  /** Fractions of the frame. */
  x_ratio: optional(number),
  y_ratio: optional(number),
  anchor: optional(text),
});

/** Ratio → picture. */
const backgrounds: Schema<{ [ratio: string]: string | undefined }> = (value) =>
  Object.fromEntries(
    Object.entries(isRecord(value) ? value : {}).flatMap(([ratio, url]) =>
      typeof url === 'string' ? [[ratio, url]] : [],
    ),
  );

const fontSize = withDefault(number, 24);
const narrationConfig = record({
  voice: listOf(narrator),
  subtitle_style: listOf(subtitleStyle),
  subtitle_position: listOf(subtitlePosition),
  default_font_size_px: fontSize,
  min_font_size_px: fontSize,
  max_font_size_px: fontSize,
  /** For the ratio 9:16, where `subtitle_background_image_urls` has none. */
  subtitle_background_image_url: optional(text),
  subtitle_background_image_urls: backgrounds,
});

const track = record({ track_id: id, display_name: name, audio_url: address });

const storyConfig = record({
  story_key: oneOf(...(Object.keys(STORY_TASK_TYPES) as StoryKey[])),
  task_type: number,
  enabled: withDefault(flag, false),
  sort_order: withDefault(number, 0),
  display_name: name,
  description_limit: withDefault(textLimit, USUAL_LIMIT),
  reference_config: withDefault(
    record({
      enabled: withDefault(flag, false),
      max_count: withDefault(number, 0),
      /** 0: any size. */
      max_size_bytes: withDefault(number, 0),
    }),
    { enabled: false, max_count: 0, max_size_bytes: 0 },
  ),
  hot_case: listOf(storyCase),
  video_config: optional(videoConfig),
  image_config: optional(imageConfig),
  life_copy_config: optional(lifeCopyConfig),
  children_education_config: optional(narrationConfig),
  bgm_config: optional(record({ default_volume: withDefault(number, 0.2), track: listOf(track) })),
});
/** What one kind of story asks for and offers. */
export type StoryConfig = Infer<typeof storyConfig>;

export const getAiStoryConfigApi = () =>
  apiGet('/api/task/ai/story/config', record({ story_config: listOf(storyConfig) }));

export const keywordItem = record({ keyword: text });
export type StoryKeywordItem = Infer<typeof keywordItem> & ApiFields;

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
