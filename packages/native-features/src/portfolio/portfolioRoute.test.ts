import type { ListedTask } from '../core/api/taskRecords';
import { configure } from '../core/config';
import type { HostConfig } from '../core/config.types';
import { mapTaskToPortfolioItem } from './portfolioItem';
import { getPortfolioRoute } from './portfolioRoute';

const getHost = jest.fn();
configure({ getHost });

const getRoute = async (task: Partial<ListedTask>) =>
  getPortfolioRoute(
    await mapTaskToPortfolioItem({
      task_id: '7',
      task_status: 3,
      name: '雨夜',
      video_list: ['video.mp4'],
      cover_list: ['video.jpg'],
      ...task,
    }),
  );

it.each([
  ['a waiting task', { task_status: 1 }, null],
  ['a waiting comic', { task_status: 1, task_type: 240 }, null],
  ['a task of an unknown status', { task_status: 9 }, null],
  ['a running task', { task_status: 2, task_type: 10 }, '/(videoClip)/task-progress'],
  ['a task that needs an action', { task_status: 5, task_type: 10 }, '/(videoClip)/task-progress'],
  ['a failed task', { task_status: 4, task_type: 10 }, '/(videoClip)/task-progress'],
  ['a failed comic', { task_status: 4, task_type: 240 }, '/(shop)/ai-comic'],
  ['a comic', { task_type: 240 }, '/ai-comic-gallery'],
  ['a batch upload', { task_type: 24 }, '/batchUploadResult'],
  ['an extracted text', { task_type: 190 }, '/(videoClip)/videoText'],
  ['a dubbing', { task_type: 6 }, '/(videoClip)/ai-dub'],
  ['titles', { task_type: 13 }, '/(videoClip)/ai-title'],
  ['a narration text', { task_type: 20 }, '/(videoClip)/ai-narrate-rewrite'],
  ['a rewritten text', { task_type: 7 }, '/(videoClip)/ai-text-rewrite'],
  ['a rewritten novel', { task_type: 191 }, '/(novel)/ai-text-rewrite'],
  ['a replicated video', { task_type: 212 }, '/(shop)/viral-replicate-result'],
  ['any other video', { task_type: 4 }, '/(videoClip)/videoResult'],
])('returns the page of %s', async (_case, task, pathname) => {
  expect((await getRoute(task))?.pathname ?? null).toBe(pathname);
});

it.each([
  ['a failed task', { task_status: 4 }, { taskId: '7', from: 'portfolio', title: '雨夜' }],
  ['a task with a backfill page', { backfill_url: '/fill', url: '?backfill_url=no' }, { backfill_url: '/fill' }],
  ['a task with a backfill page in the query of its URL', { url: '/h5?backfill_url=a%2Fb' }, { backfill_url: 'a/b' }],
  ['a task with an invalid URL', { url: 'https://' }, { backfill_url: undefined }],
])('returns the parameters of %s', async (_case, task, params) => {
  expect((await getRoute(task))?.params).toMatchObject(params);
});

it.each([
  [
    'the configured page',
    async () => ({ ovym: 'https://ovym.test/' }) as HostConfig,
    /^https:\/\/ovym\.test\/#\/work\/9$/,
  ],
  ['the default page without a configuration', () => Promise.reject(new Error('no host')), /^http.+#\/work\/9$/],
])('promotes a task on %s', async (_case, host, promoteUrl) => {
  getHost.mockImplementationOnce(host);
  expect((await getRoute({ detail_url: 'work/9' }))?.params?.promote_url).toMatch(promoteUrl);
  expect((await getRoute({}))?.params?.promote_url).toBeUndefined();
});
