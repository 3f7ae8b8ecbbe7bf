import type { PortfolioItem } from './portfolioItem';

/** A request for one page. A list follows only its latest one: whatever an older one brings is out of date. */
export type PageLoad = {
  page: number;
  task_status?: number;
  /** The user pulled the list down and sees that it loads. */
  isPulled?: boolean;
};

export type PortfolioList = {
  /** How the latest load from the start ended. */
  outcome: 'none' | 'loaded' | 'failed';
  items: readonly PortfolioItem[];
  /** The last page that arrived. 0: the list has to be loaded from its start before it counts again. */
  page: number;
  /** The filter that the items passed. */
  task_status?: number;
  hasMore: boolean;
  load: PageLoad | null;
};

export const NEW_LIST: PortfolioList = { outcome: 'none', items: [], page: 0, hasMore: false, load: null };

/** Neither is the list another one, nor is another one on its way. */
export const isUpToDate = ({ page, task_status, load }: PortfolioList, wanted: number | undefined) =>
  page > 0 && task_status === wanted && (!load || load.task_status === wanted);

export const isStarting = ({ load }: PortfolioList, wanted: number | undefined) =>
  load?.page === 1 && load.task_status === wanted;

export const canLoadMore = ({ load, page, hasMore }: PortfolioList) => !load && page > 0 && hasMore;

/** Works move to a later page when new ones come before them, and then arrive a second time. */
const withoutDoubles = (items: readonly PortfolioItem[]) => [
  ...new Map(items.map((item) => [item.task_id, item])).values(),
];

export function receivePage(
  list: PortfolioList,
  load: PageLoad,
  received: readonly PortfolioItem[],
  hasMore: boolean,
): PortfolioList {
  if (list.load !== load) return list;
  const { page, task_status } = load;
  const known = page > 1 ? list.items : [];
  const items = withoutDoubles([...known, ...received]);
  // A page without anything new ends the list: going on could go on for ever.
  return { outcome: 'loaded', items, page, task_status, hasMore: hasMore && items.length > known.length, load: null };
}

export function failPage(list: PortfolioList, load: PageLoad): PortfolioList {
  if (list.load !== load) return list;
  return load.page > 1 ? { ...list, hasMore: false, load: null } : { ...NEW_LIST, outcome: 'failed' };
}

/** Later pages begin elsewhere now, so the list has to start anew. What is on its way may still hold the works. */
export function removeWorks(list: PortfolioList, isRemoved: (item: PortfolioItem) => boolean): PortfolioList {
  const items = list.items.filter((item) => !isRemoved(item));
  return { ...list, items, page: 0, load: null, outcome: items.length > 0 ? list.outcome : 'none' };
}
