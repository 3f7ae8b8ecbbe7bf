import {
  type Infer,
  listOf,
  number,
  numberOrText,
  optional,
  record,
  requiredListOf,
  text,
  union,
  withDefault,
} from '../utils/schema';
import { type ApiFields, apiGet, type NumberOrText } from './call';
import { type PageRequest, pageOf } from './pagination';
import { templateParameters } from './templateApi';

/** An example. Its page also gets the fields that are not listed here. */
const feedItem = record({
  id: numberOrText,
  cover_url: withDefault(text, ''),
  title: withDefault(text, ''),
  material_corner_mark: optional(text),
  icon_name: optional(text),
  clipType: optional(number),
  clip_type: optional(number),
});
export type CategoryFeedItem = Infer<typeof feedItem> & ApiFields;

const feedSubTab = record({ tab_name: text, list: requiredListOf(feedItem) });
export type CategoryFeedSubTab = Infer<typeof feedSubTab>;

/** An image that opens a tool. */
const featureImage = record({
  image: optional(text),
  clip_type: optional(number),
  title: optional(text),
  story_style: optional(numberOrText),
});
export type FeedFeatureImage = Infer<typeof featureImage>;

/** One list of examples, or one for each sub-tab. */
const shopFeed = (request: PageRequest) =>
  record({ ...pageOf(union(feedSubTab, feedItem), request), banner_list: listOf(featureImage) });
export type ShopFeed = Infer<ReturnType<typeof shopFeed>>;
export const getMaterialShopListApi = (request: PageRequest) =>
  apiGet('/api/task/shop/home/list_v160', shopFeed(request), request);

const shopProduct = record({ task_type: number, templete_parameters: optional(templateParameters) });
export type ShopProductDetail = Infer<typeof shopProduct>;
export const getShopProductDetailApi = (request: { example_video_id: number }) =>
  apiGet('/api/task/shop/product/detail', shopProduct, request);

const comicFeed = (request: PageRequest) =>
  record({
    ...pageOf(feedItem, request),
    big_item_image: optional(featureImage),
    small_rt_item_image: optional(featureImage),
    small_rb_item_image: optional(featureImage),
  });
export type ComicFeed = Infer<ReturnType<typeof comicFeed>>;
export const getAiComicListApi = (request: PageRequest) =>
  apiGet('/api/task/ai/novel/comic/home', comicFeed(request), request);

/** The text of a novel's chapter. */
export const getAiComicDetailApi = (request: { novel_id: NumberOrText }) =>
  apiGet('/api/task/ai/novel/comic/detail', record({ novel_comic: text }), request);
