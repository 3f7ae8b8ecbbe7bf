import { getTaskListApi } from '../core/api/taskApi';
import { isUnderWay, type TaskDetail } from '../core/api/taskRecords';
import { queries } from '../core/requests/queries';
import { changeItems, useLongList } from '../core/requests/useLongList';
import { forgetSucceeded } from '../creation/formerTask';
import { mapTaskToPortfolioItem, type PortfolioItem } from './portfolioItem';
import type { ListSource } from './portfolioTabs';

const PAGE_SIZE = 30;
const WORKS = { queryKey: ['works'] };

type WorksQuery = {
  source: ListSource;
  category: number;
  /** Undefined: all. */
  status?: number;
};

/** The works of a category. They stay good until the user has been elsewhere. */
export const useWorks = ({ source, category, status }: WorksQuery, isActive: boolean) =>
  useLongList({
    queryKey: [...WORKS.queryKey, source, category],
    filter: status,
    async loadPage(page) {
      const { data } = await getTaskListApi({
        page,
        page_size: PAGE_SIZE,
        category_id: category,
        task_status: status,
        list_source: source,
      });
      forgetSucceeded(data.list);
      return { items: await Promise.all(data.list.map(mapTaskToPortfolioItem)), hasMore: data.has_more === true };
    },
    getId: ({ task_id }) => task_id,
    isActive,
    staleTime: Number.POSITIVE_INFINITY,
    isChanging: (item) => item.hasJustEnded === true || isUnderWay(item),
  });

/** Every list loads anew as soon as it comes into view. */
export const outdateWorks = () => queries.invalidateQueries({ ...WORKS, refetchType: 'none' });

/** The same, and the one in view at once. */
export const reloadWorks = () => queries.invalidateQueries(WORKS);

/** They are deleted. */
export function forgetWorks(isDeleted: (item: PortfolioItem) => boolean) {
  changeItems<PortfolioItem>(WORKS.queryKey, (items) => items.filter((item) => !isDeleted(item)));
  return reloadWorks();
}

/** Somebody has watched it to its end: no list says that it is still being made. */
export const endWork = (task: TaskDetail) =>
  changeItems<PortfolioItem>(WORKS.queryKey, (items) =>
    items.map((item) =>
      item.task_id === task.task_id && isUnderWay(item)
        ? { ...item, ...task, task_id: item.task_id, hasJustEnded: true }
        : item,
    ),
  );
