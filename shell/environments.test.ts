import { environment } from 'platform/src/environment/environment';
import { settings } from 'platform/src/settings/settings';
import { getConfigByName, getHost } from './environments';

const getEnv = jest.spyOn(environment, 'getEnv');

it.each([
  ['st2', 'st2', 'inviteurl-st1.png'],
  ['online', 'online', 'inviteurl.png'],
  ['', 'online', 'inviteurl.png'],
  // Environments that this build doesn't know.
  ['st9', 'st9', 'inviteurl.png'],
  ['toString', 'toString', 'inviteurl.png'],
])('getHost returns the name and the URLs of environment "%s"', async (name, _ENV, qrCode) => {
  getEnv.mockResolvedValueOnce(name);
  expect(await getHost()).toMatchObject({ _ENV, qrCodeUrl: expect.stringMatching(`/${qrCode}$`) });
});

it('getHost returns the online environment when the selected one cannot be read', async () => {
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

it('getConfigByName returns null without a project name', async () => {
  expect(await getConfigByName('')).toBeNull();
});
