import { readPagination } from '../../core/api/pagination';
import { getCourseListApi, type TutorialCourse } from '../../core/api/systemApi';
import { openPage } from '../../core/navigation/openPage';

export async function loadCourses(category_id: number, page: number, page_size: number) {
  const { data } = await getCourseListApi({ category_id, page, page_size });
  return { items: data.list, hasMore: readPagination(data).hasMore };
}

export const playCourse = ({ video_url, title }: TutorialCourse) =>
  openPage({ pathname: '/(videoClip)/videoResult', params: { video_link: video_url, title, from: 'course' } });
