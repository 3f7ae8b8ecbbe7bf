import { askFirst, CreationStop, createTask } from './createTask';

it.each([
  ['one task', async () => ({ data: { task_id: '7' } }), { type: 'made' }],
  ['several tasks', async () => ({ data: { task_ids: ['7', '8'] } }), { type: 'made' }],
  ['no task', async () => ({ data: { task_ids: [] } }), { type: 'refused', reason: '创建任务失败：未返回任务ID' }],
  ['a refusal', () => Promise.reject({ code: 500, msg: '余额不足' }), { type: 'refused', reason: '余额不足' }],
  ['an expired login', () => Promise.reject({ code: 401, msg: '请先登录' }), { type: 'signedOut' }],
  ['a broken gateway', () => Promise.reject({ message: 'status 502' }), { type: 'unanswered' }],
  [
    'a question before it without an answer',
    () => askFirst(() => Promise.reject({ message: 'timeout' })).then(() => ({})),
    { type: 'refused', reason: '网络错误，请稍后再试' },
  ],
  [
    'a question before it that refused',
    () => askFirst(() => Promise.reject({ code: 500, msg: '内容包含敏感词' })).then(() => ({})),
    { type: 'refused', reason: '内容包含敏感词' },
  ],
  [
    'a form that can’t be sent',
    () => Promise.reject(new CreationStop('缺少参数', { isFinal: true })),
    { type: 'refused', reason: '缺少参数', isFinal: true },
  ],
])('tells how a creation ended: %s', async (_case, submit, end) => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  expect(await createTask(submit)).toMatchObject(end);
});
