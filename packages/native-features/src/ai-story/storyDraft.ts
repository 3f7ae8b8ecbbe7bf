import type { PickedImage } from '../media/mediaKinds';
import type { StoryConfig, StoryImageOptions, StoryVideoOptions } from './storyApi';

export type StorySubtitleSettings = {
  /** The `value` of a position that is offered. */
  position: string;
  font_size_px: number;
  /** Stands for the style that has it. */
  font_color: string;
};

/** What a creator has entered for one kind of story. */
export type StoryDraft = {
  text: string;
  keyword: string;
  images: readonly PickedImage[];
  /** Picked pictures are still being read. */
  imagesPending: boolean;
  /** The last text that a model wrote and the creator took. */
  creativeContext: string;
  video?: StoryVideoOptions;
  image?: StoryImageOptions;
  /** In seconds, "" without a choice. */
  targetDuration: number | '';
  /** -1 without a choice. */
  styleIndex: number;
  voiceId: string;
  subtitle: StorySubtitleSettings;
  musicEnabled: boolean;
  trackId: string;
  volume: number;
};

export const getDefault = <Choice extends { is_default: boolean }>(choices: readonly Choice[] = []) =>
  choices.find(({ is_default }) => is_default) ?? choices[0];

export function initialStoryDraft(config: StoryConfig): StoryDraft {
  const { video_config, image_config, life_copy_config, children_education_config: narration, bgm_config } = config;
  return {
    text: '',
    keyword: '',
    images: [],
    imagesPending: false,
    creativeContext: '',
    video: video_config?.default_options,
    image: image_config?.default_options,
    targetDuration: image_config?.default_target_seconds ?? '',
    styleIndex: life_copy_config?.visual_styles.length ? 0 : -1,
    voiceId: getDefault(narration?.voice)?.voice_id ?? '',
    subtitle: {
      position: getDefault(narration?.subtitle_position)?.value ?? 'bottom',
      font_size_px: narration?.default_font_size_px ?? 24,
      font_color: getDefault(narration?.subtitle_style)?.font_color ?? '#FFFFFF',
    },
    musicEnabled: Boolean(bgm_config?.track.length),
    trackId: bgm_config?.track[0]?.track_id ?? '',
    volume: bgm_config?.default_volume ?? 0.2,
  };
}
