import { userInfoInit, useUserStore } from 'native-features/src/account/userStore';
import { userCenter } from 'platform/src/userCenter/userCenter';
import { renewLogin } from './renewLogin';

jest.mock('platform/src/makerService/makerService', () => ({ askMaker: async () => ({}) }));

const user = { ...userInfoInit, ticket: 'old', passid: 7, nickname: '小青', avatar: 'a.png' };
const held = () => useUserStore.getState().userInfo;

beforeEach(() => {
  useUserStore.setState({ userInfo: user });
  jest.spyOn(userCenter, 'autoLogin').mockResolvedValue({ ticket: 'new' });
  jest.spyOn(userCenter, 'getUserInfo').mockResolvedValue({ nickname: '小梧', phone: '138' });
});
afterEach(() => jest.restoreAllMocks());

it('stores the new ticket and what the profile says', async () => {
  await renewLogin();
  expect(held()).toMatchObject({
    ticket: 'new',
    passid: 7,
    nickname: '小梧',
    avatar: 'a.png',
    phone: '138',
    email: '',
  });
});

it('keeps the new ticket when the profile does not come', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(userCenter, 'getUserInfo').mockRejectedValue(new Error('down'));
  await renewLogin();
  expect(held()).toEqual({ ...user, ticket: 'new' });
});

it.each([
  ['signs out', userInfoInit],
  ['changes', { ...userInfoInit, ticket: 'other', passid: 8 }],
])('does not bring back a user who %s while it asks', async (_case, next) => {
  const leave = async () => {
    useUserStore.setState({ userInfo: next });
    return { ticket: 'new', nickname: '小梧' };
  };
  jest.spyOn(userCenter, 'getUserInfo').mockImplementation(leave);
  await renewLogin();
  expect(held()).toEqual(next);

  useUserStore.setState({ userInfo: user });
  jest.spyOn(userCenter, 'autoLogin').mockImplementation(leave);
  await renewLogin();
  expect(held()).toEqual(next);
});

it.each([
  ['ticket', { ...user, ticket: '' }],
  ['account', { ...user, passid: 0 }],
])('asks for nothing without a %s', async (_case, userInfo) => {
  useUserStore.setState({ userInfo });
  await renewLogin();
  expect(userCenter.autoLogin).not.toHaveBeenCalled();
});
