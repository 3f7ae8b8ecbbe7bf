import { useCommonInfo } from '../core/storage/commonInfo';
import {
  flag,
  type Infer,
  listOf,
  number,
  numberOrText,
  optional,
  optionalListOf,
  read,
  record,
  text,
  withDefault,
} from '../core/utils/schema';

const rollingTheme = record({
  theme_bg: text,
  theme_pre_bg: optional(text),
  theme_text_color: withDefault(text, ''),
  theme_text_color_hex: withDefault(text, ''),
});

/** The part of the common configuration that the novel tools use. */
const novelConfig = record({
  ai_novel_rolling_char_limit: optional(number),
  ai_novel_chat_char_limit: optional(number),
  ai_novel_comic_char_limit: optional(number),
  ai_novel_feed_char_limit: optional(number),
  ai_novel_graphic_char_limit: optional(number),
  show_novel_feed_deduplication: optional(flag),
  show_novel_feed_watermark: optional(flag),
  novel_feed_video_style_list: listOf(record({ name: text, video_style: numberOrText })),
  tweet_novel_config: withDefault(
    record({
      bg_music_list: optionalListOf(record({ music_name: text, music_url: text })),
      scroll_theme_list: optionalListOf(rollingTheme),
    }),
    {},
  ),
});
export type NovelConfig = Infer<typeof novelConfig>;

export const EMPTY_NOVEL_CONFIG: NovelConfig = { novel_feed_video_style_list: [], tweet_novel_config: {} };

export function useNovelConfig() {
  const info = useCommonInfo();
  return read(novelConfig, info) ?? EMPTY_NOVEL_CONFIG;
}
