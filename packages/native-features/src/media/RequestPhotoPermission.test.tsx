import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { type AndroidPermissionStatus, permissions } from 'platform/src/permissions/permissions';
import { Text } from 'react-native';
import { App } from '../../../../test/app';
import { appStorage } from '../core/storage/keyValueStores';
import type { MediaPermissionKind } from './permission/mediaPermissions';
import { RequestPhotoPermission } from './RequestPhotoPermission';

jest.mock('platform/src/permissions/permissions', () => ({
  permissions: { androidApiLevel: 34, check: jest.fn(), request: jest.fn(), openSettings: jest.fn() },
}));
const system = jest.mocked(permissions);

beforeEach(() => jest.clearAllMocks());

async function renderButton(permission: MediaPermissionKind, showAuthorizationPrompt = false) {
  const onPress = jest.fn();
  await render(
    <App>
      <RequestPhotoPermission {...{ permission, showAuthorizationPrompt, onPress }} delay={0}>
        <Text>选择</Text>
      </RequestPhotoPermission>
    </App>,
  );
  return { onPress, press: () => fireEvent.press(screen.getByText('选择')) };
}

it.each<[MediaPermissionKind, AndroidPermissionStatus, { called?: unknown[]; dialog?: RegExp }]>([
  ['read', 'granted', { called: [] }],
  ['read', 'denied', {}],
  ['read', 'limited', { dialog: /^尚未获得完整照片访问权限，请在设置中允许访问全部照片后重试$/ }],
  ['videoRead', 'limited', { dialog: /允许访问全部视频后重试$/ }],
  ['audioRead', 'limited', { called: ['limited'] }],
  ['write', 'limited', { called: ['limited'] }],
  ['audioRead', 'blocked', { dialog: /^当您上传音频.*需要访问存储权限和音频文件权限$/ }],
  ['camera', 'blocked', { dialog: /^青梧映帧AI需要访问您的相机/ }],
])('handles the permission %s when the user responds with %s', async (kind, response, { called, dialog }) => {
  system.check.mockResolvedValue('denied');
  let respond = (_responses: Record<string, AndroidPermissionStatus>) => {};
  system.request.mockImplementation(() => new Promise((resolve) => (respond = resolve)));
  const { onPress, press } = await renderButton(kind);

  await press();
  expect(await screen.findByText('权限使用说明')).toBeTruthy();
  await waitFor(() => expect(system.request).toHaveBeenCalled());
  await press();
  const requested = system.request.mock.lastCall?.[0] ?? [];
  await act(async () => respond(Object.fromEntries(requested.map((name) => [name, response]))));

  expect(system.request).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('权限使用说明')).toBeNull();
  expect(onPress.mock.calls).toEqual(called ? [called] : []);
  expect(screen.queryAllByText(dialog ?? '取消')).toHaveLength(dialog ? 1 : 0);
  if (dialog) await fireEvent.press(screen.getByText(response === 'limited' ? '去设置' : '开启权限'));
  expect(system.openSettings).toHaveBeenCalledTimes(dialog ? 1 : 0);
});

it('requests the consent to AI processing once a day', async () => {
  system.check.mockResolvedValue('granted');
  appStorage.set('authorizationAgreedDate', '2020-01-01');
  const { onPress, press } = await renderButton('videoRead', true);

  await press();
  await fireEvent.press(await screen.findByText('不同意'));
  expect(onPress).not.toHaveBeenCalled();

  await press();
  await fireEvent.press(await screen.findByText('同意'));
  await waitFor(() => expect(onPress).toHaveBeenCalledTimes(1));

  await press();
  await waitFor(() => expect(onPress).toHaveBeenCalledTimes(2));
  expect(screen.queryByText('授权提示')).toBeNull();
});
