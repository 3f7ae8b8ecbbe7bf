import type { DeduplicationItem, StaticResource, VolumeDefaults } from '../../core/api/creationConfigApi';
import type { DeduplicationV2Options } from '../../creation/packagingSubmission';
import type { FontInfo } from '../../creation-settings/fontFiles';
import { DeduplicationStrategyZh } from '../../creation-settings/techniqueNames';
import {
  getBookTitle,
  getDeclaration,
  getMusicVolume,
  getTrack,
  getVoiceVolume,
  suggestSound,
  type ToolOffer,
  type ToolSettings,
} from '../../creation-settings/toolSettings';

/** What the user has set on one of these pages. Each shows only some of it. */
export type VideoSettings = ToolSettings & {
  /** Empty: as the service suggests. */
  packagingItems: readonly DeduplicationItem[];
  quality: number;
  /** Seconds that are cut off the beginning and the end of each episode. */
  crop: { startTime: number; endTime: number };
  /** How the episodes are told or cut. */
  style: string;
  /** 1: the service adds one. */
  narration: 0 | 1;
  font?: FontInfo;
  audioLanguage: string;
  subtitleLanguage: string;
};

export const UNTOUCHED: Omit<VideoSettings, 'audioLanguage' | 'subtitleLanguage'> = {
  packagingItems: [],
  isMusicOn: true,
  quality: 1080,
  crop: { startTime: 0, endTime: 0 },
  statement: '',
  style: '',
  title: '',
  narration: 1,
};

export type SettingsTool = 'remix' | 'original' | 'highMix' | 'overseaHighMix' | 'packaging';

/** Only the packaging tool does without voices; in any other config they are missing by mistake. */
export const isUsable = (tool: SettingsTool, config: StaticResource | undefined): config is StaticResource =>
  tool === 'packaging' ? config !== undefined : Boolean(config?.voice_list?.length);

const TECHNIQUES = Object.keys(DeduplicationStrategyZh);

/**
 * The packaging techniques as the service suggests them. The packaging tool names all, also those it does not offer.
 */
export function getTechniques(tool: SettingsTool, config?: StaticResource): readonly DeduplicationItem[] {
  const offered = config?.deduplicationV6 ?? [];
  if (tool !== 'packaging') return offered;
  return TECHNIQUES.map((name) => offered.find((item) => item.name === name) ?? { name, value: false });
}

/** Where a tool's volumes start. High mixes have no voice of their own. */
const getVolumeDefaults = (tool: SettingsTool, { volume, volume1 }: StaticResource): VolumeDefaults | undefined =>
  tool === 'remix' || tool === 'original'
    ? volume
    : { ...volume, ...volume1, switch: true, default_voice_volume: undefined };

export const getOffer = (tool: SettingsTool, config?: StaticResource): ToolOffer => ({
  voices: config?.voice_list,
  tracks: config?.background_music_list,
  volume: config && getVolumeDefaults(tool, config),
});

/** The choices that are made before the user makes any. A config without voices is a broken one. */
export const getSuggestedSettings = (tool: SettingsTool, config?: StaticResource): Partial<VideoSettings> =>
  isUsable(tool, config) ? suggestSound(getOffer(tool, config)) : {};

const describeEpisodes = (settings: VideoSettings) => ({
  bg_sound_options: { audio_url: getTrack(settings), volume: getMusicVolume(settings) },
  crop_episode_options: { head: settings.crop.startTime, tail: settings.crop.endTime },
  declaration_options: { text: getDeclaration(settings) },
  video_options: { quality: settings.quality, name: getBookTitle(settings) },
});

const describeHighMix = (settings: VideoSettings) => ({
  ...describeEpisodes(settings),
  narration_options: { switch: settings.narration === 1, font_name: settings.font?.font_family ?? '' },
});

/** The tools name and write some options differently: a volume is a text here and a number there. */
const OPTIONS: Record<SettingsTool, (settings: VideoSettings) => object> = {
  remix: (settings) => ({
    bg_sound_options: { audio_url: getTrack(settings), bg_volume: getMusicVolume(settings, 0.4) },
    voice_options: { vid: settings.voice?.voice_id ?? '', volume: getVoiceVolume(settings).toFixed(1) },
    video_options: { quality: settings.quality },
  }),
  original: (settings) => ({
    ...describeEpisodes(settings),
    voice_options: { vid: settings.voice?.voice_id ?? '', volume: getVoiceVolume(settings) },
    explanation_style_options: { value: settings.style },
  }),
  highMix: (settings) => ({
    ...describeHighMix(settings),
    editing_technique_options: { value: settings.style },
  }),
  overseaHighMix: (settings) => ({
    ...describeHighMix(settings),
    abroad_options: {
      audio_input_language: settings.audioLanguage,
      subtitle_output_language: settings.subtitleLanguage,
    },
  }),
  packaging: () => ({}),
};

export type PackagingParams =
  { deduplication_v2_options: DeduplicationV2Options } | { deduplication_options: Record<string, boolean | number> };

/** The body of the task, without its videos. */
export const buildTaskParams = (
  tool: SettingsTool,
  taskType: number,
  settings: VideoSettings,
  packaging: PackagingParams,
) => ({ ...OPTIONS[tool](settings), ...packaging, task_type: taskType });
