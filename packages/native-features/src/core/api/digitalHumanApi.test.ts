import { configure } from '../config';
import type { HostConfig } from '../hosts';
import {
  deleteDigitalHumanApi,
  getDigitalHumanListApi,
  submitDigitalHumanTaskApi,
  updateDigitalHumanApi,
} from './digitalHumanApi';

const httpGet = jest.fn();
const httpPost = jest.fn();
configure({ getHost: async () => ({ apiHost: 'https://api.test' }) as HostConfig, httpGet, httpPost });

it('asks for the first twenty and always gives a list', async () => {
  httpGet.mockResolvedValueOnce({ code: 200, data: { list: null } });
  expect(await getDigitalHumanListApi()).toEqual({ code: 200, data: { list: [] } });
  expect(httpGet).toHaveBeenCalledWith(expect.objectContaining({ data: { page: 1, page_size: 20 } }));
});

it('invents nobody when the list cannot be had', async () => {
  httpGet.mockRejectedValueOnce('Network Error');
  await expect(getDigitalHumanListApi()).rejects.toBe('Network Error');
});

const FAILED = { code: -1, data: { task_id: '' }, message: '任务提交失败' };
it.each([
  ['a task', () => Promise.resolve({ code: 200, data: { task_id: '7' } }), { code: 0, data: { task_id: '7' } }],
  ['no task', () => Promise.resolve({ code: 200, data: {} }), FAILED],
  ['a refusal', () => Promise.reject({ code: 500 }), FAILED],
])('a submission answered with %s', async (_case, answer, expected) => {
  httpPost.mockImplementationOnce(answer);
  expect(await submitDigitalHumanTaskApi({ resource_urls: ['https://cdn.test/a.png'], title: '小满' })).toEqual(
    expected,
  );
});

it('says whether a change was made', async () => {
  httpPost.mockResolvedValueOnce({ code: 200, data: { success: true } });
  expect(await updateDigitalHumanApi({ id: 1, name: '小满' })).toMatchObject({ code: 200, data: { success: true } });
  httpPost.mockResolvedValueOnce({ code: 200, data: {} });
  expect(await updateDigitalHumanApi({ id: 1, name: '小满' })).toMatchObject({ code: 200, data: { success: false } });
  httpPost.mockRejectedValueOnce('Network Error');
  expect(await deleteDigitalHumanApi({ id: 1 })).toEqual({ code: -1, data: { success: false }, message: '删除失败' });
});
