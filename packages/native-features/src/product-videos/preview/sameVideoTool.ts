import type { PageRoute } from '../../core/openPage';
import { TASK_TYPES } from '../../core/taskTypes';
import { buildShopPreviewItemParam, getOriginal, type ShopPreviewItem } from '../examples/shopPreviewItem';

type Tool = {
  pathname: string;
  /** In the statistics. */
  pageName?: string;
  /** The example waits below the tool's page instead of making way for it. */
  staysOpen?: true;
  /** Default: the example itself. */
  getParams?: (example: ShopPreviewItem) => PageRoute['params'];
};

const COMIC = 115;
const SHOP_TEMPLATE = 125;
const TEMPLATE = 164;

const TOOLS: { [clipType: number]: Tool | undefined } = {
  [COMIC]: {
    pathname: '/(novel)/aiAnime',
    pageName: 'mangaiedetail',
    getParams: ({ id }) => ({ clipType: COMIC, novel_id: id }),
  },
  [SHOP_TEMPLATE]: {
    pathname: '/(shop)/shop-detail',
    pageName: 'dianshangdetail',
    getParams: ({ id, video_url, cover_url, title }) => ({ example_video_id: id, video_url, cover_url, title }),
  },
  [TEMPLATE]: {
    pathname: '/(videoClip)/template-detail',
    staysOpen: true,
    getParams: ({ title }) => ({ templateId: TEMPLATE, templateTitle: title }),
  },
  [TASK_TYPES.DRAMA_SHOP]: { pathname: '/(shop)/drama-home', pageName: 'aishopsample' },
  [TASK_TYPES.AI_SHORT_DRAMA]: { pathname: '/(shop)/ai-short-drama' },
  [TASK_TYPES.HOT_VIDEO_REPLICATE]: {
    pathname: '/(shop)/viral-replicate-home',
    getParams: (example) => ({
      clipType: TASK_TYPES.HOT_VIDEO_REPLICATE,
      reference_video: getOriginal(example).videoUri,
      reference_video_cover: getOriginal(example).coverUri,
      product_image: example.product_image,
    }),
  },
  [TASK_TYPES.AI_SHOP]: { pathname: '/(shop)/ai-shop', pageName: 'aishop' },
};

/** Where a video like the example is made; undefined when no tool is known for it. `item` is the example as it came. */
export function findSameVideoTool(example: ShopPreviewItem, item?: string) {
  const { effectiveClipType } = example;
  const tool = TOOLS[effectiveClipType];
  if (!tool) return undefined;
  const { pathname, pageName, staysOpen = false, getParams } = tool;
  const params = getParams?.(example) ?? {
    item: buildShopPreviewItemParam(item, example),
    clipType: effectiveClipType,
  };
  return { route: { pathname, params }, pageName, staysOpen };
}
