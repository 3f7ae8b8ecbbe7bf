import { configure } from '../config';
import type { HostConfig } from '../config.types';
import { getConfigApi, getPopConfigApi } from './systemApi';

const httpGet = jest.fn();

it('needs to know the service’s host, but a missing pop-up is no failure', async () => {
  await expect(getConfigApi()).rejects.toThrow('getHost not configured');
  expect(await getPopConfigApi()).toBeNull();
});

it.each([
  ['a pop-up', () => Promise.resolve({ code: 200, data: { pop_img_url: 'a.png' } }), { pop_img_url: 'a.png' }],
  ['nothing to show', () => Promise.resolve({ code: 200, data: { id: 3 } }), null],
  ['a refusal', () => Promise.reject({ code: 500 }), null],
])('the pop-up when the service answers with %s', async (_case, answer, expected) => {
  configure({ getHost: async () => ({ apiHost: 'https://api.test' }) as HostConfig, httpGet });
  httpGet.mockImplementationOnce(answer);
  expect(await getPopConfigApi()).toEqual(expected);
});
