import type { PageRoute } from '../../core/navigation/openPage';
import { getTool, TASK_TYPES } from '../../core/tools';
import { buildShopPreviewItemParam, getOriginalVideo, type ShopPreviewItem } from '../shopPreviewItem';

type ExampleTool = {
  /** The name of the example's page in the statistics. */
  pageName?: string;
  /** The tool opens above the example instead of replacing it. */
  keepsExampleOpen?: true;
  /** Default: passes the whole example. */
  getParams?: (example: ShopPreviewItem) => PageRoute['params'];
};

const { NOVEL_ADAPTATION, SHOP_TEMPLATE, E_COMMERCE_TEMPLATE, HOT_VIDEO_REPLICATE } = TASK_TYPES;

const EXAMPLE_TOOLS: { [taskType: number]: ExampleTool | undefined } = {
  [NOVEL_ADAPTATION]: {
    pageName: 'mangaiedetail',
    getParams: ({ id }) => ({ clipType: NOVEL_ADAPTATION, novel_id: id }),
  },
  [SHOP_TEMPLATE]: {
    pageName: 'dianshangdetail',
    getParams: ({ id, video_url, cover_url, title }) => ({ example_video_id: id, video_url, cover_url, title }),
  },
  [E_COMMERCE_TEMPLATE]: {
    keepsExampleOpen: true,
    getParams: ({ title }) => ({ templateId: E_COMMERCE_TEMPLATE, templateTitle: title }),
  },
  [TASK_TYPES.DRAMA_SHOP]: { pageName: 'aishopsample' },
  [TASK_TYPES.AI_SHORT_DRAMA]: {},
  [HOT_VIDEO_REPLICATE]: {
    getParams: (example) => ({
      clipType: HOT_VIDEO_REPLICATE,
      reference_video: getOriginalVideo(example).videoUri,
      reference_video_cover: getOriginalVideo(example).coverUri,
      product_image: example.product_image,
    }),
  },
  [TASK_TYPES.AI_SHOP]: { pageName: 'aishop' },
};

/** Returns the tool that creates a similar video. `item`: the original JSON text of the example. */
export function findExampleTool(example: ShopPreviewItem, item?: string) {
  const { effectiveClipType } = example;
  const tool = EXAMPLE_TOOLS[effectiveClipType];
  const pathname = getTool(effectiveClipType)?.page;
  if (!tool || !pathname) return undefined;
  const { pageName, keepsExampleOpen = false, getParams } = tool;
  const params = getParams?.(example) ?? {
    item: buildShopPreviewItemParam(item, example),
    clipType: effectiveClipType,
  };
  return { route: { pathname, params }, pageName, keepsExampleOpen };
}
