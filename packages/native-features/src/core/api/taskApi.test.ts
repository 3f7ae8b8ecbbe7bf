import { statistics } from 'platform/src/statistics/statistics';
import { addTaskSubmitSuccessListener } from '../appEvents';
import { configure } from '../config';
import type { HostConfig } from '../config.types';
import { createTaskApi, createTemplateTaskApi } from './taskApi';

const httpPost = jest.fn();
const onSubmitted = jest.fn();
const newPropEvent = jest.spyOn(statistics, 'newPropEvent').mockImplementation(() => {});

configure({ getHost: async () => ({ apiHost: 'https://api.test' }) as HostConfig, httpPost });
addTaskSubmitSuccessListener(onSubmitted);
beforeEach(() => jest.clearAllMocks());

it.each([
  ['reports one task and notifies the listeners', { task_id: '7' }, { reports: 1, notifications: 1 }],
  ['only notifies the listeners of several tasks', { task_ids: ['7', '8'] }, { reports: 0, notifications: 1 }],
  ['ignores a response without a task', { task_id: '', task_ids: [] }, { reports: 0, notifications: 0 }],
  ['ignores a response without data', undefined, { reports: 0, notifications: 0 }],
])('%s', async (_case, data, expected) => {
  httpPost.mockResolvedValueOnce({ code: 200, data });
  await createTaskApi({ task_type: 10 });
  expect({ reports: newPropEvent.mock.calls.length, notifications: onSubmitted.mock.calls.length }).toEqual(expected);
});

it('reports the task of a template with the page name “ai”', async () => {
  httpPost.mockResolvedValueOnce({ code: 200, data: { task_id: '7' } });
  const parameters = { input_parameters: [], file_input_parameters: [] };
  await createTemplateTaskApi({ task_type: 31, parameters, extra: '{}' });
  expect(newPropEvent).toHaveBeenCalledWith(
    expect.objectContaining({ actionID: 'success', type: 'task', pageName: 'ai', column1: '31' }),
  );
});

it('does not notify the listeners when the service rejects the submission', async () => {
  const rejection = { code: 500, msg: '余额不足' };
  httpPost.mockRejectedValueOnce(rejection);
  await expect(createTaskApi({ task_type: 10 })).rejects.toBe(rejection);
  expect(onSubmitted).not.toHaveBeenCalled();
});
