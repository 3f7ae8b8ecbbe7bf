import { useQuery } from '@tanstack/react-query';
import { loadCommonInfo } from '../core/kept/commonInfo';
import {
  flag,
  listOf,
  maybe,
  maybeListOf,
  number,
  numberOrText,
  or,
  type Read,
  read,
  record,
  text,
} from '../core/values/read';

const rollingTheme = record({
  theme_bg: text,
  theme_pre_bg: maybe(text),
  theme_text_color: or(text, ''),
  theme_text_color_hex: or(text, ''),
});

/** What the home's configuration says about the tools for novels. */
const novelChoices = record({
  ai_novel_rolling_char_limit: maybe(number),
  ai_novel_chat_char_limit: maybe(number),
  ai_novel_comic_char_limit: maybe(number),
  ai_novel_feed_char_limit: maybe(number),
  ai_novel_graphic_char_limit: maybe(number),
  show_novel_feed_deduplication: maybe(flag),
  show_novel_feed_watermark: maybe(flag),
  novel_feed_video_style_list: listOf(record({ name: text, video_style: numberOrText })),
  tweet_novel_config: or(
    record({
      bg_music_list: maybeListOf(record({ music_name: text, music_url: text })),
      scroll_theme_list: maybeListOf(rollingTheme),
    }),
    {},
  ),
});
export type NovelChoices = Read<typeof novelChoices>;

/** Before anything has loaded. */
export const NO_CHOICES: NovelChoices = { novel_feed_video_style_list: [], tweet_novel_config: {} };

async function loadNovelChoices() {
  return read(novelChoices, await loadCommonInfo()) ?? NO_CHOICES;
}

export function useNovelChoices() {
  const { data = NO_CHOICES } = useQuery({ queryKey: ['novelChoices'], queryFn: loadNovelChoices });
  return data;
}
