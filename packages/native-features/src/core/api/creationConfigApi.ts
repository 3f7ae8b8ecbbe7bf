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
  text,
} from '../values/read';
import { type ApiFields, apiGet, apiPost, type NumberOrText } from './call';

const voice = record({ voice_id: id, voice_name: text, audio_link: or(text, ''), voice_emotion: maybe(text) });
export type VoiceItem = Read<typeof voice>;
const voiceGroup = record({ label_name: or(text, ''), list: listOf(voice) });
export type VoiceGroup = Read<typeof voiceGroup>;

const backgroundMusic = record({ music_name: text, audio_link: or(text, ''), use_ai: maybe(flag) });
export type BackgroundMusicItem = Read<typeof backgroundMusic>;

const volumeDefaults = record({
  switch: maybe(flag),
  default_music_volume: maybe(number),
  default_voice_volume: maybe(number),
});
export type VolumeDefaults = Read<typeof volumeDefaults>;

/** A packaging technique, on or off. */
const deduplicationItem = record({ name: text, value: flag, opacity: maybe(number), has_subtitle: maybe(flag) });
export type DeduplicationItem = Read<typeof deduplicationItem>;

/** The rules by which videos are packaged. Effects are known by their ids. */
export type DeduplicationV2Config = {
  rule_version: NumberOrText;
  task_type: number;
  min_enabled_items: number;
  max_enabled_items: number;
  technique_categories: {
    id: string;
    name: string;
    techniques: { id: string; name: string; default_enabled: boolean }[];
  }[];
  system_strategies: { id: string; name: string; is_default?: boolean; technique_ids: string[] }[];
  random_excluded_technique_ids?: string[];
  risk_technique_ids?: string[];
  recommend_topic_type?: string[];
};

/** What a tool offers to choose from. The service leaves out what the tool doesn't need. */
export const staticResource = record({
  voice_list: maybeListOf(voiceGroup),
  voice_feed_list: maybeListOf(voiceGroup),
  voice_style_list: maybeListOf(record({ id, name: text })),
  background_music_list: maybeListOf(backgroundMusic),
  background_music_novel_list: maybeListOf(backgroundMusic),
  background_video_feed_list: maybeListOf(backgroundMusic),
  volume: maybe(volumeDefaults),
  volume1: maybe(volumeDefaults),
  volume2: maybe(volumeDefaults),
  volume3: maybe(volumeDefaults),
  deduplicationV6: maybeListOf(deduplicationItem),
  deduplication1: maybeListOf(deduplicationItem),
  /** Whoever packages by these rules tells the user what is wrong with them. */
  deduplicationV20: anything,
  recommend_topic_type: maybeListOf(text),
  editing_technique_list: maybeListOf(text),
  explanation_style_list: maybeListOf(text),
  ai_anime_style_list: maybeListOf(
    record({ style: record({ style: text, list: listOf(record({ link: text, name: text })) }) }),
  ),
  ai_roll_tmp_list: maybeListOf(record({ name: text, color: text })),
  ai_roll_list: maybeListOf(record({ link: text })),
});
export type StaticResource = Read<typeof staticResource>;
export const getStaticResourceApi = (request: { task_type: NumberOrText }) =>
  apiGet('/api/system/creation/config', staticResource, request);

const font = record({ font_family: text, font_label: or(text, ''), font_url: text });
export type FontOption = Read<typeof font>;
const editingTechnique = record({
  name: text,
  value: text,
  description: maybe(text),
  example_video_url: maybe(text),
});
export type EditingTechniqueItem = Read<typeof editingTechnique>;
const language = record({ name: text, code: text });

/** What the drama workbench shows for one task type. */
const highMixPage = record({
  task_type: number,
  field_list: listOf(record({ name: text, label: or(text, ''), config_fields: listOf(text) })),
  defaults: or(
    record({
      editing_technique: maybe(text),
      music_name: maybe(text),
      font_name: maybe(text),
      voice_id: maybe(text),
      smart_narration: maybe(flag),
      resolution: maybe(number),
      count: maybe(number),
      title: maybe(text),
      declaration: maybe(text),
      subtitle: maybe(text),
      language: maybe(text),
    }),
    {},
  ),
  editing_technique_list: listOf(editingTechnique),
  background_music_list: listOf(backgroundMusic),
  voice_list: maybeListOf(voiceGroup),
  volume: or(volumeDefaults, {}),
  resolution_list: listOf(number),
  count_list: listOf(number),
  duration: maybe(record({ name: text, description: or(text, '') })),
  title: maybe(record({ name: text, placeholder: or(text, ''), textMax: maybe(number) })),
  declaration_list: listOf(text),
  subtitle_list: maybeListOf(language),
  language_list: maybeListOf(language),
  font_list: listOf(record({ font_info: listOf(font) })),
  smart_narration: maybe(record({ options: listOf(record({ name: text, value: flag })), help_url: maybe(text) })),
  deduplication: maybeListOf(anything),
  support_episode_import: maybe(flag),
  support_cloud_material: maybe(flag),
});
export type HighMixPageConfig = Read<typeof highMixPage>;

export const dramaCreationConfig = record({ category_list: listOf(highMixPage), deduplicationV20: anything });
export const getDramaCreationConfigApi = (taskType: number) =>
  apiGet('/api/system/creation/drama/config', dramaCreationConfig, { task_type: taskType });

/** A drama's episode, or a file of a cloud drive. It travels into the task with every field that it came with. */
const episode = record({
  sort_id: maybe(number),
  play_url: maybe(text),
  chapter_sort: maybe(numberOrText),
  chapter_material: maybe(text),
  baidu_wp_path: maybe(text),
  file_name: maybe(text),
  size: maybe(numberOrText),
  selected: maybe(flag),
});
export type Episode = Read<typeof episode> & ApiFields;

export type AiFeedEpisode = { sort_id: number; play_url: string };

/** Asks for the episodes of a drama, or for the files of a cloud drive link. */
export type AiFeedMaterialRequest = {
  /** 0: the material lies behind a cloud drive link. */
  task_id: number;
  /** 1: a domestic drama or a cloud drive, 2: an overseas drama, whose chapters carry their own addresses. */
  task_type: number;
  /** The text with the cloud drive's link. */
  baidu_material: string;
  /** Overseas dramas only. */
  episodes?: AiFeedEpisode[];
};
const aiFeedMaterial = record({ baidu_material: maybe(text), selected_episode: listOf(episode) });
export const getAiFeedMaterialApi = (request: AiFeedMaterialRequest) =>
  apiPost('/api/v1/ai_feed/material', aiFeedMaterial, request);
