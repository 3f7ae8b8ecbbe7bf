/*
 * Checks what createPendingTask reports and whether the store still holds the task afterwards. The
 * helper `create` puts a fake service into the configuration and a task into the store before it
 * runs the real function, so a case needs just a task type and an answer. Each call overwrites the
 * pending task that an earlier case left behind.
 */
import { configure } from '../../core/config';
import { type PendingTask, useVideoTaskStore } from '../../creation/useVideoTaskStore';
import { createPendingTask } from './createPendingTask';

const pendingOf = (task_type: number): PendingTask => ({
  uploadedUrls: ['https://cdn.test/a.mp4'],
  videoFingerprints: [],
  params: { task_type },
  extra: '',
});
const store = () => useVideoTaskStore.getState();

/** Creates a task of that type while the service gives that answer. */
function create(taskType: number, answer: () => Promise<object | undefined>) {
  // A rejection of `answer` passes through the await, so the same helper also plays a service that
  // fails.
  const createTaskApi = async () => ({ code: 200, data: await answer() }) as never;
  configure({ taskProgress: { createTaskApi } });
  store().setPendingTask(pendingOf(taskType));
  return createPendingTask();
}

// The number 7 comes back as the string '7'. A `task_ids` list counts as success for type 22,
// while type 4 needs a `task_id` and otherwise stays pending.
it.each([
  ['one task', 4, { task_id: 7 }, { status: 'created', taskId: '7' }, false],
  [
    'several of the workbench',
    22,
    { task_ids: ['a', 'b'] },
    { status: 'several', clipType: '22', from: 'highMix' },
    false,
  ],
  [
    'several of another tool',
    4,
    { task_ids: ['a'] },
    { status: 'failed', message: '创建任务失败：未返回任务ID' },
    true,
  ],
  ['nothing', 4, undefined, { status: 'failed', message: '创建任务失败：未返回任务ID' }, true],
])('the service creates %s', async (_case, taskType, data, expected, isStillPending) => {
  expect(await create(taskType, async () => data)).toMatchObject(expected);
  expect(store().getPendingTask() !== null).toBe(isStillPending);
});

it.each([
  ['refuses', { code: 500, msg: '余额不足' }, undefined],
  ['does not answer', 'timeout of 15000ms exceeded', '网络错误，请稍后再试'],
  ['breaks without a word', 'Request failed with status code 502', '网络错误，请稍后再试'],
])('a task stays pending when the service %s', async (_case, failure, message) => {
  expect(await create(10, () => Promise.reject(failure))).toEqual({ status: 'failed', message });
  expect(store().getPendingTask()).not.toBeNull();
});

it('keeps a task that was handed in while another one was created', async () => {
  // A separate object matters here, because the pending task is cleared only if it is still the
  // very object that was submitted.
  const next = pendingOf(3);
  await create(4, async () => {
    store().setPendingTask(next);
    return { task_id: '7' };
  });
  expect(store().getPendingTask()).toBe(next);
});
