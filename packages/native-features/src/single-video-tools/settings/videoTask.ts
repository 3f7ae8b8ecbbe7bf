import type { DeduplicationItem, StaticResource, VolumeDefaults } from '../../core/api/creationConfigApi';
import type { DeduplicationV2Options } from '../../creation/packagingSubmission';
import type { FontInfo } from '../../creation-settings/fontFiles';
import { DeduplicationStrategyZh } from '../../creation-settings/techniqueNames';
import {
  getDeclaration,
  getDefaultSound,
  getMusicVolume,
  getTrackUrl,
  getVoiceVolume,
  quoteTitle,
  type SoundOptions,
  type ToolSettings,
} from '../../creation-settings/toolSettings';

/** The settings of all tools. Each page shows only some of them. */
export type VideoSettings = ToolSettings & {
  /** Empty: the service's defaults. */
  packagingItems: readonly DeduplicationItem[];
  quality: number;
  /** Seconds that are cut off the beginning and the end of each episode. */
  crop: { startTime: number; endTime: number };
  /** The style of the narration or of the editing. */
  style: string;
  /** 1: the service adds a narration. */
  narration: 0 | 1;
  font?: FontInfo;
  audioLanguage: string;
  subtitleLanguage: string;
};

export const INITIAL_SETTINGS: Omit<VideoSettings, 'audioLanguage' | 'subtitleLanguage'> = {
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

/** All tools need voices, except packaging. */
export const isUsable = (tool: SettingsTool, config: StaticResource | undefined): config is StaticResource =>
  tool === 'packaging' ? config !== undefined : Boolean(config?.voice_list?.length);

const TECHNIQUE_NAMES = Object.keys(DeduplicationStrategyZh);

/** The packaging techniques of the service. The packaging tool also sends those that the service does not offer. */
export function getTechniques(tool: SettingsTool, config?: StaticResource): readonly DeduplicationItem[] {
  const offered = config?.deduplicationV6 ?? [];
  if (tool !== 'packaging') return offered;
  return TECHNIQUE_NAMES.map((name) => offered.find((item) => item.name === name) ?? { name, value: false });
}

/** High mixes have no voice of their own, and so no volume for it. */
const getVolumeDefaults = (tool: SettingsTool, { volume, volume1 }: StaticResource): VolumeDefaults | undefined =>
  tool === 'remix' || tool === 'original'
    ? volume
    : { ...volume, ...volume1, switch: true, default_voice_volume: undefined };

export const getSoundOptions = (tool: SettingsTool, config?: StaticResource): SoundOptions => ({
  voices: config?.voice_list,
  tracks: config?.background_music_list,
  volume: config && getVolumeDefaults(tool, config),
});

export const getInitialSound = (tool: SettingsTool, config?: StaticResource): Partial<VideoSettings> =>
  isUsable(tool, config) ? getDefaultSound(getSoundOptions(tool, config)) : {};

const getEpisodeOptions = (settings: VideoSettings) => ({
  bg_sound_options: { audio_url: getTrackUrl(settings), volume: getMusicVolume(settings) },
  crop_episode_options: { head: settings.crop.startTime, tail: settings.crop.endTime },
  declaration_options: { text: getDeclaration(settings) },
  video_options: { quality: settings.quality, name: quoteTitle(settings) },
});

const getHighMixOptions = (settings: VideoSettings) => ({
  ...getEpisodeOptions(settings),
  narration_options: { switch: settings.narration === 1, font_name: settings.font?.font_family ?? '' },
});

/** The tools differ in the names and types of some options: a volume can be text or a number. */
const OPTION_BUILDERS: Record<SettingsTool, (settings: VideoSettings) => object> = {
  remix: (settings) => ({
    bg_sound_options: { audio_url: getTrackUrl(settings), bg_volume: getMusicVolume(settings, 0.4) },
    voice_options: { vid: settings.voice?.voice_id ?? '', volume: getVoiceVolume(settings).toFixed(1) },
    video_options: { quality: settings.quality },
  }),
  original: (settings) => ({
    ...getEpisodeOptions(settings),
    voice_options: { vid: settings.voice?.voice_id ?? '', volume: getVoiceVolume(settings) },
    explanation_style_options: { value: settings.style },
  }),
  highMix: (settings) => ({
    ...getHighMixOptions(settings),
    editing_technique_options: { value: settings.style },
  }),
  overseaHighMix: (settings) => ({
    ...getHighMixOptions(settings),
    abroad_options: {
      audio_input_language: settings.audioLanguage,
      subtitle_output_language: settings.subtitleLanguage,
    },
  }),
  packaging: () => ({}),
};

export type PackagingParams =
  { deduplication_v2_options: DeduplicationV2Options } | { deduplication_options: Record<string, boolean | number> };

/** The request for a task, without its videos. */
export const buildTaskParams = (
  tool: SettingsTool,
  taskType: number,
  settings: VideoSettings,
  packaging: PackagingParams,
) => ({ ...OPTION_BUILDERS[tool](settings), ...packaging, task_type: taskType });
