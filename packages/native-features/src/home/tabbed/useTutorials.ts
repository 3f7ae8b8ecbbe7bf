import { useQuery } from '@tanstack/react-query';
import { loadCourses } from '../../mine/course/courses';

const PAGE_SIZE = 20;

/** The first tutorials of a category. Reloads whenever the user opens its tab. */
export const useTutorials = (categoryId: number, isActive: boolean) =>
  useQuery({
    queryKey: ['tutorials', categoryId],
    queryFn: () => loadCourses(categoryId, 1, PAGE_SIZE),
    meta: { isPublic: true },
    enabled: isActive && categoryId !== 0,
  });
