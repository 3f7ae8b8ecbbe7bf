import { apiGet, type NumberOrText } from './call';
import type { Page, PageRequest } from './pages';

/** Switches that the service sets for the app as a whole. */
export const getConfigApi = () => apiGet<{ cloud?: boolean } | undefined>('/api/system/control');

export type HomeToolItem = {
  tool_name: string;
  /** Blank: the built-in picture of the tool. */
  tool_icon: string;
  clip_type: number;
  template_video_url?: string;
  tool_corner_mark?: string;
  tool_rb_corner_mark?: string;
  /** 4: the tile opens `return_url` instead of the tool. */
  return_type?: number;
  return_url?: string;
};

export type HomeTabItem = {
  tab_id: number;
  tab_name: string;
  tab_corner_mark: string;
  banner_items: { banner_image: string; click_action: string; click_url: string }[];
  exclusive_tool: {
    special_items: {
      big_item_image: HomeToolItem;
      small_rt_item_image: HomeToolItem;
      small_rb_item_image: HomeToolItem;
    } | null;
    common_tool_items: HomeToolItem[];
  };
};

type Language = { lang_code: string; lang_name: string };

/** The home's layout, and limits and choices that the tools share. */
export type HomeConfig = {
  homepage_version?: string;
  default_tab_index: number;
  tab_items: HomeTabItem[];
  common_tools: HomeToolItem[];
  material_tabs?: { material_type: NumberOrText; tab_name: string; tab_icon?: string }[];
  show_ai_mart_tips?: boolean;
  /** Uploaded media are checked before a task is made from them. */
  open_video_check?: boolean;
  /** Minutes. */
  max_video_duration?: NumberOrText;
  /** Kilobytes. */
  video_max_size?: NumberOrText;
  dubbing_char_limit?: NumberOrText;
  text_char_limit?: NumberOrText;
  ai_novel_rolling_char_limit?: NumberOrText;
  ai_novel_chat_char_limit?: NumberOrText;
  ai_novel_comic_char_limit?: NumberOrText;
  ai_novel_feed_char_limit?: NumberOrText;
  ai_novel_graphic_char_limit?: NumberOrText;
  audio_input_lang?: Language[];
  subtitle_output_lang?: Language[];
  font_list?: { lang_info: Language; font_info: { font_family: string; font_url: string }[] }[];
  tweet_novel_config?: {
    bg_music_list?: { music_url: string; music_name: string; duration: NumberOrText }[];
    scroll_theme_list?: {
      theme_bg: string;
      theme_text_color: string;
      theme_text_color_hex: string;
      theme_pre_bg: string;
    }[];
  };
  show_novel_feed_deduplication?: boolean;
  show_novel_feed_watermark?: boolean;
  novel_feed_video_style_list?: unknown[];
};
export const getCommonInfoApi = () => apiGet<HomeConfig | undefined>('/api/system/init');

export type ActivityPopupConfig = {
  id?: NumberOrText;
  pop_img_url?: string;
  pop_jump_url?: string;
  jump_type?: number;
  screen_type?: number;
};
/** Null when there is none to show, also when the service could not be asked. */
export async function getPopConfigApi() {
  try {
    return (await apiGet<ActivityPopupConfig | undefined>('/api/system/pop/config')).data || null;
  } catch {
    return null;
  }
}

export type TutorialCourse = { title: string; img_url: string; view_count: NumberOrText; video_url: string };

export const getTutorialTabListApi = () =>
  apiGet<{ list?: { category_id: number; category_name: string }[] }>('/api/system/tutorial/tab/list');

export const getCourseListApi = (request: PageRequest & { category_id: number }) =>
  apiGet<Page<TutorialCourse>>('/api/system/tutorial/list', request);
