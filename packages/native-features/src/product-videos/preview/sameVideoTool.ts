import type { PageRoute } from '../../core/navigation/openPage';
import { getTool, TASK_TYPES } from '../../core/tools';
import { buildShopPreviewItemParam, getOriginal, type ShopPreviewItem } from '../shopPreviewItem';

type Tool = {
  /** In the statistics. */
  pageName?: string;
  /** The example waits below the tool's page instead of making way for it. */
  staysOpen?: true;
  /** Default: the example itself. */
  getParams?: (example: ShopPreviewItem) => PageRoute['params'];
};

const { NOVEL_ADAPTATION, SHOP_TEMPLATE, E_COMMERCE_TEMPLATE, HOT_VIDEO_REPLICATE } = TASK_TYPES;

/** The tools that make videos like an example. */
const SAME_VIDEO_TOOLS: { [taskType: number]: Tool | undefined } = {
  [NOVEL_ADAPTATION]: {
    pageName: 'mangaiedetail',
    getParams: ({ id }) => ({ clipType: NOVEL_ADAPTATION, novel_id: id }),
  },
  [SHOP_TEMPLATE]: {
    pageName: 'dianshangdetail',
    getParams: ({ id, video_url, cover_url, title }) => ({ example_video_id: id, video_url, cover_url, title }),
  },
  [E_COMMERCE_TEMPLATE]: {
    staysOpen: true,
    getParams: ({ title }) => ({ templateId: E_COMMERCE_TEMPLATE, templateTitle: title }),
  },
  [TASK_TYPES.DRAMA_SHOP]: { pageName: 'aishopsample' },
  [TASK_TYPES.AI_SHORT_DRAMA]: {},
  [HOT_VIDEO_REPLICATE]: {
    getParams: (example) => ({
      clipType: HOT_VIDEO_REPLICATE,
      reference_video: getOriginal(example).videoUri,
      reference_video_cover: getOriginal(example).coverUri,
      product_image: example.product_image,
    }),
  },
  [TASK_TYPES.AI_SHOP]: { pageName: 'aishop' },
};

/** Where a video like the example is made; undefined when no tool is known for it. `item` is the example as it came. */
export function findSameVideoTool(example: ShopPreviewItem, item?: string) {
  const { effectiveClipType } = example;
  const tool = SAME_VIDEO_TOOLS[effectiveClipType];
  const pathname = getTool(effectiveClipType)?.page;
  if (!tool || !pathname) return undefined;
  const { pageName, staysOpen = false, getParams } = tool;
  const params = getParams?.(example) ?? {
    item: buildShopPreviewItemParam(item, example),
    clipType: effectiveClipType,
  };
  return { route: { pathname, params }, pageName, staysOpen };
}
