import {
  type CategoryFeedItem,
  type CategoryFeedSubTab,
  type ComicFeed,
  type FeedFeatureImage,
  getAiComicListApi,
  getMaterialShopListApi,
  type ShopFeed,
} from '../../core/api/feedApi';
import { readPagination } from '../../core/api/pages';
import { withoutDoubles } from '../../core/pagedList';

export const COMIC_TAB = 9;
const PAGE_SIZE = 20;

/** What both services answer, in one form. */
type FeedPage = {
  items: CategoryFeedItem[];
  /** The shop may sort its examples into sub-tabs. Then this page is all there is. */
  subTabs: CategoryFeedSubTab[];
  banners: FeedFeatureImage[];
  /** The three large cards above the comics; none unless all have a picture. */
  features: FeedFeatureImage[];
  hasMore: boolean;
};

const isSubTab = (entry: CategoryFeedItem | CategoryFeedSubTab): entry is CategoryFeedSubTab =>
  Array.isArray(entry.list);

export function readShopFeed(feed: ShopFeed): FeedPage {
  const entries = feed.list ?? [];
  const subTabs = entries.filter(isSubTab);
  return {
    items: subTabs[0]?.list ?? entries.filter((entry): entry is CategoryFeedItem => !isSubTab(entry)),
    subTabs,
    banners: feed.banner_list ?? [],
    features: [],
    hasMore: subTabs.length === 0 && readPagination(feed).hasMore,
  };
}

export function readComicFeed(feed: ComicFeed): FeedPage {
  const features = [feed.big_item_image, feed.small_rt_item_image, feed.small_rb_item_image].flatMap((feature) =>
    feature?.image ? feature : [],
  );
  return {
    items: feed.list ?? [],
    subTabs: [],
    banners: [],
    features: features.length === 3 ? features : [],
    hasMore: readPagination(feed).hasMore,
  };
}

export async function getFeedPage(tabId: number, page: number) {
  const request = { page: String(page), page_size: String(PAGE_SIZE) };
  if (tabId === COMIC_TAB) return readComicFeed((await getAiComicListApi(request)).data ?? {});
  return readShopFeed((await getMaterialShopListApi(request)).data ?? {});
}

export type CategoryFeed = FeedPage & {
  /** The place of the chosen one. */
  subTab: number;
  /** The last page that arrived. */
  page: number;
};

export const NEW_FEED: CategoryFeed = {
  ...{ items: [], subTabs: [], banners: [], features: [] },
  subTab: 0,
  page: 0,
  hasMore: true,
};

/** The same examples stay the same list, so that nothing is drawn again. */
const keepIfSame = (shown: CategoryFeedItem[], fresh: CategoryFeedItem[]) =>
  JSON.stringify(shown) === JSON.stringify(fresh) ? shown : fresh;

export function receivePage(feed: CategoryFeed, page: number, answer: FeedPage): CategoryFeed {
  if (page > 1)
    return {
      ...feed,
      page,
      items: withoutDoubles([...feed.items, ...answer.items], ({ id }) => id),
      hasMore: answer.hasMore && answer.items.length > 0,
    };
  return { ...answer, page, subTab: 0, items: keepIfSame(feed.items, answer.items) };
}

export const chooseSubTab = (feed: CategoryFeed, subTab: number): CategoryFeed => ({
  ...feed,
  subTab,
  items: feed.subTabs[subTab]?.list ?? [],
});
