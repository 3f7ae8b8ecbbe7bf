import { crashReports } from 'platform/src/crashReports/crashReports';
import { askMaker } from 'platform/src/makerService/makerService';
import { push } from 'platform/src/push/push';
import { statistics } from 'platform/src/statistics/statistics';
import { getApiUserInfo } from '../core/api/userApi';
import { initCrashReport } from '../core/reports/crashReports';
import { persistStorage } from '../core/storage/persistStorage';
import { showToast } from '../core/toast';
import { type UserInfo, userInfoInit, useUserStore } from './userStore';

jest.mock('platform/src/makerService/makerService', () => ({ askMaker: jest.fn(async () => ({})) }));
jest.mock('../core/toast', () => ({ showToast: jest.fn() }));
jest.mock('../core/api/userApi', () => ({ getApiUserInfo: jest.fn() }));

const USER: UserInfo = { ...userInfoInit, ticket: 'ticket', passid: 7, nickname: '小映' };

const setAlias = jest.spyOn(push, 'setAlias').mockImplementation(() => {});
const setPassId = jest.spyOn(statistics, 'setPassId');
const setUser = jest.spyOn(crashReports, 'setUser').mockImplementation(() => {});
const deleteAlias = jest.spyOn(push, 'deleteAlias').mockImplementation(() => {});

const store = () => useUserStore.getState();
const answerWith = (data: unknown) =>
  jest.mocked(getApiUserInfo).mockResolvedValueOnce({ code: 200, data: data as Record<string, unknown> });

beforeEach(() => {
  store().setUserInfo(USER);
  jest.clearAllMocks();
});

const restart = () => useUserStore.persist.rehydrate();

it('knows the user again after a restart', async () => {
  const kept = persistStorage.getItem('user-storage');
  useUserStore.setState({ userInfo: userInfoInit });
  persistStorage.setItem('user-storage', kept ?? '');
  await restart();
  expect(store().userInfo).toEqual(USER);
});

it.each(['{"state":{"userInfo":null},"version":0}', '{"state":"text","version":0}'])(
  'starts signed out when %s was kept',
  async (text) => {
    persistStorage.setItem('user-storage', text);
    await restart();
    expect(store().userInfo).toEqual(userInfoInit);
  },
);

it('takes the service’s fields but keeps the ticket and a rating question that is due', async () => {
  store().setUserInfo({ ...USER, is_pop_rating: 1 });
  answerWith({ nickname: '新名字', ticket: 'other', is_pop_rating: 0, level: 3 });
  const expected = { ...USER, nickname: '新名字', is_pop_rating: 1, level: 3 };
  expect(await store().updateUserInfo()).toEqual(expected);
  expect(store().userInfo).toEqual(expected);
});

it('takes nothing that is missing or makes no sense', async () => {
  answerWith({ nickname: null, passid: '8', avatar: 5 });
  expect(await store().updateUserInfo()).toEqual({ ...USER, passid: 8 });
});

it.each([null, {}, [], 'text'])('keeps the user when the service answers %j', async (data) => {
  answerWith(data);
  expect(await store().updateUserInfo()).toEqual(USER);
});

it('keeps the user when the service does not answer', async () => {
  jest.mocked(getApiUserInfo).mockRejectedValueOnce('Network Error');
  expect(await store().updateUserInfo()).toEqual(USER);
});

it('stays signed out when an answer for the former user comes late', async () => {
  answerWith({ nickname: '小映' });
  const update = store().updateUserInfo();
  store().logoutFunc();
  expect(await update).toEqual(userInfoInit);
  expect(store().userInfo).toEqual(userInfoInit);
});

it('signs out everywhere', () => {
  initCrashReport({ enabled: true, appId: 'nemb' });
  const onDone = jest.fn();
  store().logoutFunc(onDone);
  expect(deleteAlias).toHaveBeenCalledWith(expect.any(Number), '7');
  expect(askMaker).toHaveBeenCalledWith('user-center/logout', expect.anything());
  expect(setPassId).toHaveBeenCalledWith('');
  expect(setUser).toHaveBeenCalledWith(null);
  expect(store().getTicket()).toBe('');
  expect(onDone).toHaveBeenCalled();
});

it('has nobody to sign out without an account and a ticket', () => {
  store().setUserInfo({ ...userInfoInit, passid: 0 });
  const onDone = jest.fn();
  store().logoutFunc(onDone);
  expect(showToast).toHaveBeenCalledWith('退出登录失败');
  expect(onDone).not.toHaveBeenCalled();
});

it('binds push messages to real accounts only', () => {
  store().setUserInfo(userInfoInit);
  expect(setAlias).not.toHaveBeenCalled();
  store().setUserInfo(USER);
  expect(setAlias).toHaveBeenCalledWith(expect.any(Number), '7');
});
