import type { StoryConfig, StorySubtitleStyle } from './storyApi';
import type { StorySubtitleSettings } from './storyDraft';

export type StoryNarration = NonNullable<StoryConfig['children_education_config']>;

/** What the chosen colour and position stand for. */
export const findSubtitle = (
  { subtitle_style, subtitle_position }: StoryNarration,
  { font_color, position }: StorySubtitleSettings,
) => ({
  style: subtitle_style.find((style) => style.font_color === font_color),
  place: subtitle_position.find(({ value }) => value === position),
});

/** One of the styles stands for a film without subtitles. */
export const hasSubtitles = (style?: StorySubtitleStyle) => style?.display_name !== '无字幕';

export function describeSubtitle(narration: StoryNarration, subtitle: StorySubtitleSettings) {
  const { style, place } = findSubtitle(narration, subtitle);
  return [style?.display_name, place?.display_name].filter(Boolean).join(' · ');
}
