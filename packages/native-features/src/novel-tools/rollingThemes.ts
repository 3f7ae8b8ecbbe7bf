import type { BackgroundMusicItem, StaticResource } from '../core/api/creationConfigApi';
import { findSame } from '../core/utils/findSame';
import type { NovelConfig } from './novelConfig';

export type RollingTheme = {
  /** URL of the image behind the text. */
  background: string;
  preview: string;
  /** The text colour in the format of the task. */
  color: string;
  /** The text colour in the app. */
  hexColor: string;
};

export function listThemes(config: StaticResource | undefined, { tweet_novel_config }: NovelConfig): RollingTheme[] {
  const themes = tweet_novel_config.scroll_theme_list;
  if (themes)
    return themes.map(({ theme_bg, theme_pre_bg, theme_text_color, theme_text_color_hex }) => ({
      background: theme_bg,
      preview: theme_pre_bg || theme_bg,
      color: theme_text_color,
      hexColor: theme_text_color_hex || theme_text_color,
    }));
  return (config?.ai_roll_tmp_list ?? []).flatMap((theme, index) => {
    if (!theme) return [];
    const { name, color } = theme;
    return [{ background: name, preview: config?.ai_roll_list?.[index]?.link || name, color, hexColor: color }];
  });
}

/** The current URL of a theme's image, as the previous one may have expired. */
export const updateBackground = (url: string, themes: readonly RollingTheme[]) =>
  findSame(themes, ({ background }) => ({ url: background }), { url })?.background ?? url;

/** Background music for the tools without a voice. */
export const listTracks = (
  config: StaticResource | undefined,
  { tweet_novel_config }: NovelConfig,
): readonly BackgroundMusicItem[] | undefined =>
  tweet_novel_config.bg_music_list?.map((track) => ({ ...track, audio_link: track.music_url })) ??
  config?.background_music_novel_list;
