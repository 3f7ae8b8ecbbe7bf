import { getTaskListApi } from '../core/api/taskApi';
import { isInProgress, type TaskDetail } from '../core/api/taskRecords';
import { queryClient } from '../core/requests/queryClient';
import { updateItems, usePagedList } from '../core/requests/usePagedList';
import { removeFormsOfSucceeded } from '../creation/submittedForms';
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
export const usePortfolioItems = ({ source, category, status }: WorksQuery, isActive: boolean) =>
  usePagedList({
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
      removeFormsOfSucceeded(data.list);
      return { items: await Promise.all(data.list.map(mapTaskToPortfolioItem)), hasMore: data.has_more === true };
    },
    getId: ({ task_id }) => task_id,
    isActive,
    staleTime: Number.POSITIVE_INFINITY,
    isChanging: (item) => item.hasJustEnded === true || isInProgress(item),
  });

/** Every list loads anew as soon as it comes into view. */
export const invalidatePortfolio = () => queryClient.invalidateQueries({ ...WORKS, refetchType: 'none' });

/** The same, and the one in view at once. */
export const refetchPortfolio = () => queryClient.invalidateQueries(WORKS);

/** They are deleted. */
export function removePortfolioItems(isDeleted: (item: PortfolioItem) => boolean) {
  updateItems<PortfolioItem>(WORKS.queryKey, (items) => items.filter((item) => !isDeleted(item)));
  return refetchPortfolio();
}

/** Somebody has watched it to its end: no list says that it is still being made. */
export const markTaskFinished = (task: TaskDetail) =>
  updateItems<PortfolioItem>(WORKS.queryKey, (items) =>
    items.map((item) =>
      item.task_id === task.task_id && isInProgress(item)
        ? { ...item, ...task, task_id: item.task_id, hasJustEnded: true }
        : item,
    ),
  );
