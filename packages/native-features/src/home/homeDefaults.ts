import type { HomeConfig, HomeTabItem, HomeToolItem } from '../core/api/systemApi';
import type { HomeV2Data, HomeV2Item, HomeV2Section } from './homeV2Data';

/** A configuration with all fields that the home needs. */
export type FullHomeConfig = HomeConfig &
  Required<Pick<HomeConfig, 'default_tab_index' | 'tab_items' | 'common_tools' | 'material_tabs'>>;

// The JSON files of the built-in homes omit empty fields, because the app parses them at every start. These functions
// convert them to the service's format. The local service uses the same files.

type CompactTool = Partial<HomeToolItem> & Pick<HomeToolItem, 'tool_name' | 'clip_type'>;
type CompactTab = Pick<HomeTabItem, 'tab_id' | 'tab_name'> & {
  tab_corner_mark?: string;
  banner_image: string;
  /** Large card, top right, bottom right. */
  special_items?: CompactTool[];
  common_tool_items: CompactTool[];
};
type CompactHomeConfig = {
  default_tab_index: number;
  tab_items: CompactTab[];
  common_tools: CompactTool[];
  material_tabs: { material_type: number; tab_name: string }[];
};

export function fillHomeConfig(compact: CompactHomeConfig, cdn: string): FullHomeConfig {
  const getUrl = (folder: string, file = '') => file && `${cdn}/resources/${folder}/${file}`;
  const getIconUrl = (file?: string) => getUrl('icon/tool', file);

  const fillTool = (tool: CompactTool): HomeToolItem => ({
    ...tool,
    tool_icon: getIconUrl(tool.tool_icon),
    template_video_url: getUrl('templete', tool.template_video_url),
    tool_corner_mark: getIconUrl(tool.tool_corner_mark),
    tool_rb_corner_mark: getIconUrl(tool.tool_rb_corner_mark),
  });

  function fillTab({ banner_image, special_items = [], common_tool_items, ...tab }: CompactTab): HomeTabItem {
    const [large, topRight, bottomRight] = special_items.map(fillTool);
    return {
      ...tab,
      tab_corner_mark: getIconUrl(tab.tab_corner_mark),
      banner_items: [{ banner_image: getUrl('banner', banner_image) }],
      exclusive_tool: {
        special_items:
          large && topRight && bottomRight
            ? { big_item_image: large, small_rt_item_image: topRight, small_rb_item_image: bottomRight }
            : null,
        common_tool_items: common_tool_items.map(fillTool),
      },
    };
  }

  return {
    ...compact,
    tab_items: compact.tab_items.map(fillTab),
    common_tools: compact.common_tools.map(fillTool),
    material_tabs: compact.material_tabs.map((tab) => ({ ...tab, tab_icon: '' })),
  };
}

const EMPTY_ITEM = {
  name: '',
  cover: '',
  icon: '',
  describe: '',
  return_url: '',
  return_type: 1,
  remark: '',
  clip_type: 0,
  tab_type: 0,
  corner_icon: '',
};

/** Images are named without folder and extension, because the card and the icon of a tool have the same name. */
export function fillHomeV2(compact: HomeV2Data, cdn: string): HomeV2Data {
  const getUrl = (folder: string, name = '') => name && `${cdn}/resources/home/${folder}/${name}.webp`;

  const fillItems = (folder: string, items: HomeV2Item[]) =>
    items.map((item) => ({
      ...EMPTY_ITEM,
      ...item,
      cover: getUrl(folder, item.cover),
      corner_icon: getUrl('badge', item.corner_icon),
    }));
  const fillSections = (folder: string, sections: HomeV2Section[]) =>
    sections.map((section) => ({ ...section, list: fillItems(folder, section.list) }));

  return {
    banner: fillItems('banner', compact.banner),
    jg_area: fillItems('icon', compact.jg_area),
    jg_area_inner: fillSections('icon', compact.jg_area_inner),
    area_list: fillSections('card', compact.area_list),
  };
}
