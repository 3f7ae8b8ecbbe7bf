import { environment } from 'platform/src/environment/environment';
import { settings } from 'platform/src/settings/settings';
import { getConfigByName, getHost } from './environments';

const getEnv = jest.spyOn(environment, 'getEnv');

it.each([
  ['st2', 'st2', 'inviteurl-st1.png'],
  ['online', 'online', 'inviteurl.png'],
  ['', 'online', 'inviteurl.png'],
  // Newer environments than this build knows.
  ['st9', 'st9', 'inviteurl.png'],
  ['toString', 'toString', 'inviteurl.png'],
])('the addresses of "%s"', async (name, _ENV, qrCode) => {
  getEnv.mockResolvedValueOnce(name);
  expect(await getHost()).toMatchObject({ _ENV, qrCodeUrl: expect.stringMatching(`/${qrCode}$`) });
});

it('is online when the environment cannot be asked for', async () => {
  getEnv.mockRejectedValueOnce(new Error('no answer'));
  expect(await getHost()).toMatchObject({ _ENV: 'online' });
});

it.each([
  ['st1', 'test'],
  ['st4', 'online'],
] as const)('the user center of "%s" uses the %s keys', async (name, stage) => {
  getEnv.mockResolvedValueOnce(name);
  expect(await getConfigByName('nemb', 'usercenter')).toMatchObject({
    _ENV: name,
    app_project_id: 'velkai',
    app_aes_key: settings.userCenter.app_aes_key[stage],
  });
});

it('knows nothing of a project without a name', async () => {
  expect(await getConfigByName('')).toBeNull();
});
