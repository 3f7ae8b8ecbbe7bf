import {
  checkedListOf,
  flag,
  id,
  listOf,
  maybe,
  maybeListOf,
  number,
  numberOrText,
  or,
  type Read,
  record,
  text,
} from '../values/read';
import { apiGet } from './call';
import { type PageRequest, pageOf } from './pages';

/** Switches that the service sets for the app as a whole. */
export const getConfigApi = () => apiGet('/api/system/control', record({ cloud: maybe(flag) }));

const homeTool = record({
  tool_name: or(text, ''),
  /** Blank: the built-in picture of the tool. */
  tool_icon: or(text, ''),
  clip_type: number,
  template_video_url: maybe(text),
  tool_corner_mark: maybe(text),
  tool_rb_corner_mark: maybe(text),
  /** 4: the tile opens `return_url` instead of the tool. */
  return_type: maybe(number),
  return_url: maybe(text),
});
export type HomeToolItem = Read<typeof homeTool>;

const homeTab = record({
  tab_id: number,
  tab_name: text,
  tab_corner_mark: or(text, ''),
  banner_items: listOf(record({ banner_image: text })),
  exclusive_tool: or(
    record({
      special_items: or(
        record({
          big_item_image: maybe(homeTool),
          small_rt_item_image: maybe(homeTool),
          small_rb_item_image: maybe(homeTool),
        }),
        null,
      ),
      common_tool_items: listOf(homeTool),
    }),
    { special_items: null, common_tool_items: [] },
  ),
});
export type HomeTabItem = Read<typeof homeTab>;

const language = record({ lang_code: text, lang_name: text });

/** The home's layout, and limits and choices that the tools share. */
export const homeConfig = record({
  homepage_version: maybe(text),
  default_tab_index: maybe(number),
  tab_items: maybeListOf(homeTab),
  common_tools: maybeListOf(homeTool),
  material_tabs: maybeListOf(record({ material_type: number, tab_name: text, tab_icon: or(text, '') })),
  /** Uploaded media are checked before a task is made from them. */
  open_video_check: maybe(flag),
  audio_input_lang: maybeListOf(language),
  subtitle_output_lang: maybeListOf(language),
  font_list: maybeListOf(
    record({ lang_info: language, font_info: listOf(record({ font_family: text, font_url: text })) }),
  ),
});
export type HomeConfig = Read<typeof homeConfig>;
export const getCommonInfoApi = () => apiGet('/api/system/init', or(homeConfig, {}));

const activityPopup = record({
  id: maybe(numberOrText),
  pop_img_url: id,
  pop_jump_url: maybe(text),
  jump_type: maybe(number),
  screen_type: maybe(number),
});
export type ActivityPopupConfig = Read<typeof activityPopup>;
/** Null when there is none to show, also when the service could not be asked. */
export async function getPopConfigApi() {
  try {
    return (await apiGet('/api/system/pop/config', maybe(activityPopup))).data ?? null;
  } catch {
    return null;
  }
}

const tutorialCourse = record({
  title: text,
  img_url: or(text, ''),
  view_count: or(numberOrText, 0),
  video_url: text,
});
export type TutorialCourse = Read<typeof tutorialCourse>;

const tutorialTab = record({ category_id: number, category_name: text });
export const getTutorialTabListApi = () =>
  apiGet('/api/system/tutorial/tab/list', record({ list: checkedListOf(tutorialTab) }));

export const getCourseListApi = (request: PageRequest & { category_id: number }) =>
  apiGet('/api/system/tutorial/list', record(pageOf(tutorialCourse, request)), request);
