import { useEffect, useState } from 'react';
import { readPagination } from '../../core/api/pages';
import { getCourseListApi, type TutorialCourse } from '../../core/api/systemApi';

const PAGE_SIZE = 20;

type Tutorials = {
  courses: TutorialCourse[];
  /** The category has more of them than these. */
  hasMore: boolean;
  isLoaded: boolean;
};

/** The first tutorials of a category, asked for anew whenever the user comes to its tab. */
export function useTutorials(categoryId: number, isActive: boolean) {
  const [tutorials, setTutorials] = useState<Tutorials>({ courses: [], hasMore: false, isLoaded: false });

  useEffect(() => {
    if (!isActive || !categoryId) return;
    const visit = new AbortController();
    getCourseListApi({ category_id: categoryId, page: 1, page_size: PAGE_SIZE }).then(
      ({ data }) => {
        if (visit.signal.aborted) return;
        const courses = data?.list ?? [];
        const isCut = readPagination(data ?? {}).hasMore || courses.length >= PAGE_SIZE;
        setTutorials({ courses, hasMore: isCut && courses.length > 0, isLoaded: true });
      },
      (error: unknown) => {
        if (visit.signal.aborted) return;
        console.warn('The tutorials did not load', error);
        setTutorials(({ courses }) => ({ courses, hasMore: false, isLoaded: true }));
      },
    );
    return () => visit.abort();
  }, [categoryId, isActive]);

  return tutorials;
}
