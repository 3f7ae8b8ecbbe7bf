import { router } from 'expo-router';
import { createTaskApi } from '../core/api/taskApi';
import { createFlowTask, openFlowTask } from './createFlowTask';
import { type Flow, readFlowTask } from './flowTask';

jest.mock('../core/api/taskApi', () => ({ createTaskApi: jest.fn() }));
jest.mock('../creation/closeTool');
const push = jest.spyOn(router, 'push').mockImplementation(() => {});

function readTask(from: Flow, extraData = {}) {
  const params = { taskType: 9, templateTitle: '写真', extraData };
  const task = readFlowTask({ videoUrls: [], params, extra: JSON.stringify({ from }) });
  if (!task) throw new Error('The hand-off contains no flow task');
  return task;
}

it.each<[Flow, object]>([
  ['templateDetail', { from: 'templateDetail', title: '写真' }],
  ['shopDetail', { from: 'templateDetail', title: '写真' }],
  ['videoGen', { from: 'videoGen' }],
  ['aishop', { from: 'aishop' }],
])('opens the progress page of a task from %s', (from, params) => {
  openFlowTask({ data: { task_id: '7' } }, readTask(from));
  const pathname = '/(videoClip)/task-progress';
  expect(push).toHaveBeenCalledWith({ pathname, params: { taskId: '7', clipType: 9, ...params } });
});

it('does not submit a form without its options', async () => {
  await expect(createFlowTask(readTask('aishop'), new Map(), jest.fn())).rejects.toThrow('创建任务失败：缺少参数');
  expect(createTaskApi).not.toHaveBeenCalled();
});
