import { useQuery } from '@tanstack/react-query';
import { readPagination } from '../../core/api/pages';
import { getCourseListApi } from '../../core/api/systemApi';

const PAGE_SIZE = 20;

async function loadTutorials(category_id: number) {
  const { data } = await getCourseListApi({ category_id, page: 1, page_size: PAGE_SIZE });
  const isCut = readPagination(data).hasMore || data.list.length >= PAGE_SIZE;
  return {
    courses: data.list,
    /** The category has more of them than these. */
    hasMore: isCut && data.list.length > 0,
  };
}

/** The first tutorials of a category, asked for anew whenever the user comes to its tab. */
export const useTutorials = (categoryId: number, isActive: boolean) =>
  useQuery({
    queryKey: ['tutorials', categoryId],
    queryFn: () => loadTutorials(categoryId),
    enabled: isActive && categoryId !== 0,
  });
