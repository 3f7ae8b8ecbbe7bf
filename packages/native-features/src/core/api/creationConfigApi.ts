import { apiGet, apiPost, type NumberOrText } from './call';

export type VoiceItem = { voice_id: string; voice_name: string; audio_link: string; voice_emotion?: string };
export type VoiceGroup = { label_name: string; list: VoiceItem[] };
export type BackgroundMusicItem = { music_name: string; audio_link: string; use_ai?: boolean };
export type VolumeDefaults = { switch?: boolean; default_music_volume?: number; default_voice_volume?: number };
/** A packaging technique, on or off. */
export type DeduplicationItem = { name: string; value: boolean; opacity?: number; has_subtitle?: boolean };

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
export type StaticResource = {
  voice_list?: VoiceGroup[];
  voice_feed_list?: VoiceGroup[];
  voice_style_list?: { id: string; name: string }[];
  background_music_list?: BackgroundMusicItem[];
  background_music_novel_list?: BackgroundMusicItem[];
  background_video_feed_list?: BackgroundMusicItem[];
  volume?: VolumeDefaults;
  volume1?: VolumeDefaults;
  volume2?: VolumeDefaults;
  volume3?: VolumeDefaults;
  deduplicationV6?: DeduplicationItem[];
  deduplication1?: DeduplicationItem[];
  /** Not checked yet. */
  deduplicationV20?: DeduplicationV2Config;
  recommend_topic_type?: string[];
  editing_technique_list?: string[];
  explanation_style_list?: string[];
  ai_anime_style_list?: { style: { style: string; list: { link: string; name: string }[] } }[];
  ai_roll_tmp_list?: { name: string; color: string }[];
  ai_roll_list?: { link: string }[];
};
export const getStaticResourceApi = (request: { task_type: NumberOrText }) =>
  apiGet<StaticResource | undefined>('/api/system/creation/config', request);

export type FontOption = { font_family: string; font_label: string; font_url: string };
export type EditingTechniqueItem = { name: string; value: string; description?: string; example_video_url?: string };

/** What the drama workbench shows for one task type. */
export type HighMixPageConfig = {
  task_type: number;
  field_list: { name: string; label: string; config_fields: string[] }[];
  defaults: {
    editing_technique?: string;
    music_name?: string;
    font_name?: string;
    voice_id?: string;
    smart_narration?: boolean;
    resolution?: number;
    count?: number;
    title?: string;
    declaration?: string;
    subtitle?: string;
    language?: string;
  };
  editing_technique_list: EditingTechniqueItem[];
  background_music_list: BackgroundMusicItem[];
  voice_list?: VoiceGroup[];
  volume: VolumeDefaults;
  resolution_list: number[];
  count_list: number[];
  duration: { name: string; description: string };
  title: { name: string; placeholder: string; textMax: number };
  declaration_list: string[];
  subtitle_list?: { name: string; code: string }[];
  language_list?: { name: string; code: string }[];
  font_list: { font_info: FontOption[] }[];
  smart_narration?: { options: { name: string; value: boolean }[]; help_url?: string };
  deduplication?: unknown[];
  support_episode_import?: boolean;
  support_cloud_material?: boolean;
};
type DramaCreationConfig = { category_list?: HighMixPageConfig[]; deduplicationV20?: DeduplicationV2Config };

export const getDramaCreationConfigApi = (taskType: number) =>
  apiGet<DramaCreationConfig | undefined>('/api/system/creation/drama/config', { task_type: taskType });

/** A drama's episode, or a file of a cloud drive. It travels into the task with every field that it came with. */
export type Episode = {
  sort_id?: number;
  play_url?: string;
  chapter_sort?: NumberOrText;
  chapter_material?: string;
  baidu_wp_path?: string;
  file_name?: string;
  size?: NumberOrText;
  selected?: boolean;
  [fromService: string]: unknown;
};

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
export const getAiFeedMaterialApi = (request: AiFeedMaterialRequest) =>
  apiPost<{ baidu_material?: string; selected_episode?: Episode[] } | undefined>('/api/v1/ai_feed/material', request);
