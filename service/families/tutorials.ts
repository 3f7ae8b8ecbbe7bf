/*
 * Lists the tutorial categories and, for a chosen one, a page of courses. The courses are shared,
 * and only the category name put before each title tells them apart.
 */
import type { Api } from '../api.ts';
import { sample } from '../samples.ts';

const CATEGORIES = [
  { category_id: 1, category_name: '涨粉' },
  { category_id: 2, category_name: '推剧' },
  { category_id: 3, category_name: '推文' },
  { category_id: 5, category_name: '出海' },
];

/**
 * `view_count` is a number or a ready-made text and is sent on as it is, so a reader must take
 * both.
 */
const COURSES = [
  { title: '三分钟做出第一条视频', film: 'morning.mp4', view_count: 12_860 },
  { title: '选题和标题怎么定', film: 'lane.mp4', view_count: 8_412 },
  { title: '让开头五秒留住观众', film: 'noodles.mp4', view_count: 6_097 },
  { title: '配音和音乐的搭配', film: 'nap.mp4', view_count: '1.2万' },
];

/** The tutorial centre: the same few courses in every category. */
export function registerTutorials(api: Api) {
  api.get('/api/system/tutorial/tab/list', () => ({ list: CATEGORIES }));

  api.get('/api/system/tutorial/list', (call) => {
    const { category_id, page = 1, page_size = 20 } = call.query;
    const category = CATEGORIES.find((known) => known.category_id === Number(category_id));
    // Page 2 with a size of 3 starts at 3 and gets the one course left; four courses make 2 pages.
    const [first, size] = [(Number(page) - 1) * Number(page_size), Number(page_size)];
    // An unknown category gives an empty list and 0 pages, not an error.
    const courses = category ? COURSES : [];
    return {
      list: courses.slice(first, first + size).map(({ title, film, view_count }) => ({
        title: `${category?.category_name}：${title}`,
        img_url: sample(call, `${film}.jpg`),
        video_url: sample(call, film),
        view_count,
      })),
      pagination: { page: Number(page), total_pages: Math.ceil(courses.length / size) },
    };
  });
}
