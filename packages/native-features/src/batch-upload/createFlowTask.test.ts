import { router } from 'expo-router';
import { createTaskApi, createTemplateTaskApi } from '../core/api/taskApi';
import { createFlowTask } from './createFlowTask';
import { type Flow, readFlowTask } from './flowTask';

jest.mock('../core/api/taskApi', () => ({ createTaskApi: jest.fn(), createTemplateTaskApi: jest.fn() }));
const replace = jest.spyOn(router, 'replace').mockImplementation(() => {});
const dismissTo = jest.spyOn(router, 'dismissTo').mockImplementation(() => {});
beforeEach(() => jest.clearAllMocks());

const OPTIONS = { drama_coupon_options: {}, ai_shop_video_options: {} };

async function create(from: Flow, answer: () => Promise<unknown>, extraData: object = OPTIONS) {
  for (const call of [createTaskApi, createTemplateTaskApi])
    jest.mocked(call as () => Promise<unknown>).mockImplementation(answer);
  const params = { taskType: 9, templateTitle: '写真', extraData };
  const task = readFlowTask({ videoUrls: [], params, extra: JSON.stringify({ from }) });
  if (!task) throw new Error('This is no task of a flow');
  return createFlowTask(task, new Map());
}

it.each<[Flow, object]>([
  ['templateDetail', { from: 'templateDetail', title: '写真' }],
  ['shopDetail', { from: 'templateDetail', title: '写真' }],
  ['videoGen', { from: 'videoGen' }],
  ['aishop', { from: 'aishop' }],
])('one task of %s is followed', async (from, params) => {
  const creation = await create(from, async () => ({ data: { task_id: '7' } }));
  if (creation.status === 'created') creation.open();
  const pathname = '/(videoClip)/task-progress';
  expect(replace).toHaveBeenCalledWith({ pathname, params: { taskId: '7', clipType: '9', ...params } });
});

it('several tasks show in the portfolio', async () => {
  const creation = await create('dramaShop', async () => ({ data: { task_ids: ['7', '8'] } }));
  if (creation.status === 'created') creation.open();
  expect(dismissTo).toHaveBeenCalledWith({ pathname: '/(tabs)/portfolio', params: { initialCategoryId: '6' } });
});

it.each<[string, Flow, () => Promise<unknown>, object]>([
  ['no task', 'aishop', async () => ({ data: {} }), { status: 'failed', message: '创建任务失败' }],
  [
    'several tasks of a template',
    'shopDetail',
    async () => ({ data: { task_ids: ['7'] } }),
    { status: 'failed', message: '创建任务失败' },
  ],
  [
    'a refusal, which the user has read',
    'aishop',
    () => Promise.reject({ code: 500, msg: '次数已用完' }),
    { status: 'refused' },
  ],
  ['no answer', 'aishop', () => Promise.reject('Network Error'), { status: 'failed', message: '网络错误，请稍后再试' }],
])('%s from the service opens nothing', async (_case, from, answer, expected) => {
  expect(await create(from, answer)).toEqual(expected);
});

it('a form without its options is not sent', async () => {
  const creation = await create('aishop', async () => ({ data: { task_id: '7' } }), {});
  expect(creation).toEqual({ status: 'refused', message: '创建任务失败：缺少参数' });
  expect(createTaskApi).not.toHaveBeenCalled();
});
