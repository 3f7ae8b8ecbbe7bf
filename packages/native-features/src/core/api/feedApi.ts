import { apiGet, type NumberOrText } from './call';
import type { Page, PageRequest } from './pages';
import type { TemplateParameters } from './templateApi';

/** An example of the feeds. It is handed whole to the page that shows it, with fields that the feeds don't read. */
export type CategoryFeedItem = {
  id: NumberOrText;
  cover_url: string;
  title: string;
  material_corner_mark?: string;
  icon_name?: string;
  clipType?: number;
  clip_type?: number;
  [fromService: string]: unknown;
};
export type CategoryFeedSubTab = { tab_name: string; list: CategoryFeedItem[] };

/** A picture that opens a tool. */
export type FeedFeatureImage = { image?: string; clip_type?: number; title?: string; story_style?: NumberOrText };

/** The examples come in one list, or in one list for each sub-tab. */
export type ShopFeed = Page<CategoryFeedItem | CategoryFeedSubTab> & { banner_list?: FeedFeatureImage[] };
export const getMaterialShopListApi = (request: PageRequest) =>
  apiGet<ShopFeed>('/api/task/shop/home/list_v160', request);

export type ShopProductDetail = { task_type: number; templete_parameters?: TemplateParameters };
export const getShopProductDetailApi = (request: { example_video_id: number }) =>
  apiGet<ShopProductDetail | undefined>('/api/task/shop/product/detail', request);

export type ComicFeed = Page<CategoryFeedItem> & {
  big_item_image?: FeedFeatureImage;
  small_rt_item_image?: FeedFeatureImage;
  small_rb_item_image?: FeedFeatureImage;
};
export const getAiComicListApi = (request: PageRequest) => apiGet<ComicFeed>('/api/task/ai/novel/comic/home', request);

/** The text of a novel's chapter. */
export const getAiComicDetailApi = (request: { novel_id: NumberOrText }) =>
  apiGet<{ novel_comic?: string }>('/api/task/ai/novel/comic/detail', request);
