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
  ['one task', { task_id: '7' }, { events: 1, announcements: 1 }],
  ['several tasks', { task_ids: ['7', '8'] }, { events: 0, announcements: 1 }],
  ['no task', { task_id: '', task_ids: [] }, { events: 0, announcements: 0 }],
  ['nothing', undefined, { events: 0, announcements: 0 }],
])('sends the events of a submission that has created %s', async (_case, data, expected) => {
  httpPost.mockResolvedValueOnce({ code: 200, data });
  await createTaskApi({ task_type: 10 });
  expect({ events: newPropEvent.mock.calls.length, announcements: onSubmitted.mock.calls.length }).toEqual(expected);
});

it('reports the task of a template with its own page name', async () => {
  httpPost.mockResolvedValueOnce({ code: 200, data: { task_id: '7' } });
  const parameters = { input_parameters: [], file_input_parameters: [] };
  await createTemplateTaskApi({ task_type: 31, parameters, extra: '{}' });
  expect(newPropEvent).toHaveBeenCalledWith(
    expect.objectContaining({ actionID: 'success', type: 'task', pageName: 'ai', column1: '31' }),
  );
});

it('announces nothing when the service rejects the submission', async () => {
  const rejection = { code: 500, msg: '余额不足' };
  httpPost.mockRejectedValueOnce(rejection);
  await expect(createTaskApi({ task_type: 10 })).rejects.toBe(rejection);
  expect(onSubmitted).not.toHaveBeenCalled();
});
