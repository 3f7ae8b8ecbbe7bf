import { crashReports } from 'platform/src/crashReports/crashReports';
import { postToMaker } from 'platform/src/makerService/makerService';
import { push } from 'platform/src/push/push';
import { statistics } from 'platform/src/statistics/statistics';
import { getApiUserInfo } from '../core/api/userApi';
import { initCrashReport } from '../core/reports/crashReports';
import { persistStorage } from '../core/storage/persistStorage';
import { showToast } from '../core/toast';
import { type UserInfo, userInfoInit, useUserStore } from './userStore';

jest.mock('platform/src/makerService/makerService', () => ({ postToMaker: jest.fn(async () => ({})) }));
jest.mock('../core/toast', () => ({ showToast: jest.fn() }));
jest.mock('../core/api/userApi', () => ({ getApiUserInfo: jest.fn() }));

const USER: UserInfo = { ...userInfoInit, ticket: 'ticket', passid: 7, nickname: '小映' };

const setAlias = jest.spyOn(push, 'setAlias').mockImplementation(() => {});
const setPassId = jest.spyOn(statistics, 'setPassId');
const setUser = jest.spyOn(crashReports, 'setUser').mockImplementation(() => {});
const deleteAlias = jest.spyOn(push, 'deleteAlias').mockImplementation(() => {});

const getStore = () => useUserStore.getState();
const respondWith = (data: unknown) =>
  jest.mocked(getApiUserInfo).mockResolvedValueOnce({ code: 200, data: data as Record<string, unknown> });

beforeEach(() => {
  getStore().setUserInfo(USER);
  jest.clearAllMocks();
});

const restart = () => useUserStore.persist.rehydrate();

it('restores the user after a restart', async () => {
  const saved = persistStorage.getItem('user-storage');
  useUserStore.setState({ userInfo: userInfoInit });
  persistStorage.setItem('user-storage', saved ?? '');
  await restart();
  expect(getStore().userInfo).toEqual(USER);
});

it.each(['{"state":{"userInfo":null},"version":0}', '{"state":"text","version":0}'])(
  'starts signed out when the stored data is %s',
  async (text) => {
    persistStorage.setItem('user-storage', text);
    await restart();
    expect(getStore().userInfo).toEqual(userInfoInit);
  },
);

it('updates the user from the response, except the ticket and a pending rating dialog', async () => {
  getStore().setUserInfo({ ...USER, is_pop_rating: 1 });
  respondWith({ nickname: '新名字', ticket: 'other', is_pop_rating: 0, level: 3 });
  const expected = { ...USER, nickname: '新名字', is_pop_rating: 1, level: 3 };
  expect(await getStore().updateUserInfo()).toEqual(expected);
  expect(getStore().userInfo).toEqual(expected);
});

it('ignores missing and invalid fields of the response', async () => {
  respondWith({ nickname: null, passid: '8', avatar: 5 });
  expect(await getStore().updateUserInfo()).toEqual({ ...USER, passid: 8 });
});

it.each([null, {}, [], 'text', { passid: 0 }])('keeps the user when the response is %j', async (data) => {
  respondWith(data);
  expect(await getStore().updateUserInfo()).toEqual(USER);
});

it('keeps the user when the request fails', async () => {
  jest.mocked(getApiUserInfo).mockRejectedValueOnce('Network Error');
  expect(await getStore().updateUserInfo()).toEqual(USER);
});

it('ignores a response that arrives after signing out', async () => {
  respondWith({ nickname: '小映' });
  const update = getStore().updateUserInfo();
  getStore().logoutFunc();
  expect(await update).toEqual(userInfoInit);
  expect(getStore().userInfo).toEqual(userInfoInit);
});

it('signs out of the user center, push messages and reports', () => {
  initCrashReport({ enabled: true, appId: 'nemb' });
  const onDone = jest.fn();
  getStore().logoutFunc(onDone);
  expect(deleteAlias).toHaveBeenCalledWith(expect.any(Number), '7');
  expect(postToMaker).toHaveBeenCalledWith('user-center/logout', expect.anything());
  expect(setPassId).toHaveBeenCalledWith('');
  expect(setUser).toHaveBeenCalledWith(null);
  expect(getStore().getTicket()).toBe('');
  expect(onDone).toHaveBeenCalled();
});

it('shows an error when there is no user to sign out', () => {
  getStore().setUserInfo({ ...userInfoInit, passid: 0 });
  const onDone = jest.fn();
  getStore().logoutFunc(onDone);
  expect(showToast).toHaveBeenCalledWith('退出登录失败');
  expect(onDone).not.toHaveBeenCalled();
});

it('registers only users with an account for push messages', () => {
  getStore().setUserInfo(userInfoInit);
  expect(setAlias).not.toHaveBeenCalled();
  getStore().setUserInfo(USER);
  expect(setAlias).toHaveBeenCalledWith(expect.any(Number), '7');
});
