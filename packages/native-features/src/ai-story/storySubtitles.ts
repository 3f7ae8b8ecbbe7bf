import type { StoryConfig, StorySubtitleStyle } from './storyApi';
import type { StorySubtitleSettings } from './storyDraft';

export type StoryNarration = NonNullable<StoryConfig['children_education_config']>;

/** Finds the selected style and position in the config. */
export const findSubtitle = (
  { subtitle_style, subtitle_position }: StoryNarration,
  { font_color, position }: StorySubtitleSettings,
) => ({
  style: subtitle_style.find((style) => style.font_color === font_color),
  position: subtitle_position.find(({ value }) => value === position),
});

/** One of the styles is for videos without subtitles. */
export const hasSubtitles = (style?: StorySubtitleStyle) => style?.display_name !== '无字幕';

export function describeSubtitle(narration: StoryNarration, subtitle: StorySubtitleSettings) {
  const { style, position } = findSubtitle(narration, subtitle);
  return [style?.display_name, position?.display_name].filter(Boolean).join(' · ');
}
