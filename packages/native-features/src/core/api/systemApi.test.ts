import { configure } from '../config';
import type { HostConfig } from '../config.types';
import { getConfigApi, getPopConfigApi } from './systemApi';

const httpGet = jest.fn();

it('rejects without a configured host, except for the pop-up', async () => {
  await expect(getConfigApi()).rejects.toThrow('getHost not configured');
  expect(await getPopConfigApi()).toBeNull();
});

it.each([
  ['a pop-up', () => Promise.resolve({ code: 200, data: { pop_img_url: 'a.png' } }), { pop_img_url: 'a.png' }],
  ['nothing to show', () => Promise.resolve({ code: 200, data: { id: 3 } }), null],
  ['an error', () => Promise.reject({ code: 500 }), null],
])('reads the pop-up from %s', async (_case, respond, expected) => {
  configure({ getHost: async () => ({ apiHost: 'https://api.test' }) as HostConfig, httpGet });
  httpGet.mockImplementationOnce(respond);
  expect(await getPopConfigApi()).toEqual(expected);
});
