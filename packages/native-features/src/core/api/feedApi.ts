import { either, entriesOf, listOf, maybe, number, numberOrText, or, type Read, record, text } from '../values/read';
import { type ApiFields, apiGet, type NumberOrText } from './call';
import { type PageRequest, pageOf } from './pages';
import { templateParameters } from './templateApi';

/** An example of the feeds. It is handed whole to the page that shows it, with fields that the feeds don't read. */
const feedItem = record({
  id: numberOrText,
  cover_url: or(text, ''),
  title: or(text, ''),
  material_corner_mark: maybe(text),
  icon_name: maybe(text),
  clipType: maybe(number),
  clip_type: maybe(number),
});
export type CategoryFeedItem = Read<typeof feedItem> & ApiFields;

const feedSubTab = record({ tab_name: text, list: entriesOf(feedItem) });
export type CategoryFeedSubTab = Read<typeof feedSubTab>;

/** A picture that opens a tool. */
const featureImage = record({
  image: maybe(text),
  clip_type: maybe(number),
  title: maybe(text),
  story_style: maybe(numberOrText),
});
export type FeedFeatureImage = Read<typeof featureImage>;

/** The examples come in one list, or in one list for each sub-tab. */
const shopFeed = (request: PageRequest) =>
  record({ ...pageOf(either(feedSubTab, feedItem), request), banner_list: listOf(featureImage) });
export type ShopFeed = Read<ReturnType<typeof shopFeed>>;
export const getMaterialShopListApi = (request: PageRequest) =>
  apiGet('/api/task/shop/home/list_v160', shopFeed(request), request);

const shopProduct = record({ task_type: number, templete_parameters: maybe(templateParameters) });
export type ShopProductDetail = Read<typeof shopProduct>;
export const getShopProductDetailApi = (request: { example_video_id: number }) =>
  apiGet('/api/task/shop/product/detail', shopProduct, request);

const comicFeed = (request: PageRequest) =>
  record({
    ...pageOf(feedItem, request),
    big_item_image: maybe(featureImage),
    small_rt_item_image: maybe(featureImage),
    small_rb_item_image: maybe(featureImage),
  });
export type ComicFeed = Read<ReturnType<typeof comicFeed>>;
export const getAiComicListApi = (request: PageRequest) =>
  apiGet('/api/task/ai/novel/comic/home', comicFeed(request), request);

/** The text of a novel's chapter. */
export const getAiComicDetailApi = (request: { novel_id: NumberOrText }) =>
  apiGet('/api/task/ai/novel/comic/detail', record({ novel_comic: text }), request);
