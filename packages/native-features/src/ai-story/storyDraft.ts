import type { PickedImage } from '../media/mediaKinds';
import type { StoryConfig, StoryImageOptions, StoryVideoOptions } from './storyApi';

export type StorySubtitleSettings = {
  /** The `value` of a position in the config. */
  position: string;
  font_size_px: number;
  /** Identifies the style. */
  font_color: string;
};

/** The user's input for one kind of story. */
export type StoryDraft = {
  text: string;
  keyword: string;
  images: readonly PickedImage[];
  /** The sizes of picked images are still being checked. */
  imagesPending: boolean;
  /** The last text that AI has written and the user has accepted. */
  creativeContext: string;
  video?: StoryVideoOptions;
  image?: StoryImageOptions;
  /** Seconds. Empty if none is selected. */
  targetDuration: number | '';
  /** -1 if none is selected. */
  styleIndex: number;
  voiceId: string;
  subtitle: StorySubtitleSettings;
  musicEnabled: boolean;
  trackId: string;
  volume: number;
};

export const getDefault = <Option extends { is_default: boolean }>(options: readonly Option[] = []) =>
  options.find(({ is_default }) => is_default) ?? options[0];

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
