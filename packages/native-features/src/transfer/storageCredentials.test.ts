import { getOSSPolicyTokenApi, type OSSPolicyToken } from '../core/api/uploadApi';
import { addressOfObject, initOSSClient, storageCredentials } from './storageCredentials';

jest.mock('../core/requests/hosts', () => ({ getHost: async () => ({ cdnHost: 'https://cdn.ours.test' }) }));
jest.mock('../core/api/uploadApi', () => ({ getOSSPolicyTokenApi: jest.fn() }));

const ask = jest.mocked(getOSSPolicyTokenApi);
const MINUTE_MS = 60_000;

const answerWith = (id: string, minutes: number, more: Partial<OSSPolicyToken> = {}) =>
  ask.mockResolvedValueOnce({
    code: 200,
    data: {
      bucket_name: 'media',
      endpoint: 'storage.test',
      access_key_id: id,
      access_key_secret: 'secret',
      security_token: 'token',
      expiration: new Date(Date.now() + minutes * MINUTE_MS).toISOString(),
      host: 'http://cdn.test',
      ...more,
    },
  });

it('renews the credentials when it must, for everybody at once', async () => {
  ask.mockResolvedValueOnce({ code: 200, data: undefined });
  await expect(initOSSClient()).rejects.toThrow('Failed to get OSS policy token');

  answerWith('four minutes left', 4);
  await initOSSClient();
  await initOSSClient();
  expect(ask).toHaveBeenCalledTimes(2);

  answerWith('an hour left', 60);
  const [one, other] = await Promise.all([storageCredentials(), storageCredentials()]);
  expect(one).toMatchObject({ accessKeyId: 'an hour left', endpoint: 'https://storage.test' });
  expect(other).toBe(one);

  answerWith('after a refusal', 4);
  const renewed = await storageCredentials(one);
  expect(renewed.accessKeyId).toBe('after a refusal');

  ask.mockRejectedValueOnce('Network Error');
  expect(await storageCredentials()).toBe(renewed);
  ask.mockRejectedValueOnce('Network Error');
  await expect(storageCredentials(renewed)).rejects.toBe('Network Error');
});

it.each([
  ['http://cdn.test', 'https://cdn.test/a.mp4'],
  ['cdn.test', 'https://cdn.test/a.mp4'],
  ['http://127.0.0.1:8787', 'http://127.0.0.1:8787/a.mp4'],
  ['', 'https://cdn.ours.test/a.mp4'],
])('finds the objects of "%s" at %s', async (host, address) => {
  answerWith('new', 4, { host });
  await storageCredentials();
  expect(addressOfObject('a.mp4')).toBe(address);
});
