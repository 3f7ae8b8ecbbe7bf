import type { Page } from '../../core/api/pages';
import { readPagination } from '../../core/api/pages';
import type { MaterialWork } from '../../core/api/templateApi';

/** A request for one page. A list follows only its latest one: whatever an older one brings is out of date. */
export type WorksLoad = { page: number; keyword: string };

export type WorksList = {
  works: readonly MaterialWork[];
  /** What was searched for when the works came. Null: they have to be loaded from their start. */
  keyword: string | null;
  /** The last page that arrived. */
  page: number;
  hasMore: boolean;
  load: WorksLoad | null;
  /** There are no works because they could not be loaded. */
  hasFailed: boolean;
};

export const NEW_LIST: WorksList = {
  ...{ works: [], keyword: null, page: 0, hasMore: false },
  load: null,
  hasFailed: false,
};

export const isStarting = ({ load }: WorksList, keyword: string) => load?.page === 1 && load.keyword === keyword;

/** There is nothing to look at yet. */
export const isFirstLoad = ({ works, keyword, load, hasFailed }: WorksList) =>
  works.length === 0 && (load ? load.page === 1 : keyword === null && !hasFailed);

export const canLoadMore = ({ load, hasMore }: WorksList) => !load && hasMore;

/** Works move to a later page when new ones come before them, and then arrive a second time. */
const withoutDoubles = (works: readonly MaterialWork[]) => [
  ...new Map(
    works.map((work) => [`${work.task_type}_${work.templete_idx}_${work.material_cover}`, work] as const),
  ).values(),
];

export function receiveWorks(list: WorksList, load: WorksLoad, answer: Page<MaterialWork>): WorksList {
  if (list.load !== load) return list;
  const received = answer.list ?? [];
  const { page, hasMore } = readPagination(answer);
  return {
    works: withoutDoubles(load.page > 1 ? [...list.works, ...received] : received),
    keyword: load.keyword,
    page,
    hasMore: hasMore && received.length > 0,
    load: null,
    hasFailed: false,
  };
}

export function failWorks(list: WorksList, load: WorksLoad): WorksList {
  if (list.load !== load) return list;
  return load.page > 1 ? { ...list, hasMore: false, load: null } : { ...NEW_LIST, hasFailed: true };
}
