import { userInfoInit, useUserStore } from 'native-features/src/account/userStore';
import { userCenter } from 'platform/src/userCenter/userCenter';
import { renewLogin } from './renewLogin';

jest.mock('platform/src/makerService/makerService', () => ({ postToMaker: async () => ({}) }));

const user = { ...userInfoInit, ticket: 'old', passid: 7, nickname: '小青', avatar: 'a.png' };
const getUser = () => useUserStore.getState().userInfo;

beforeEach(() => {
  useUserStore.setState({ userInfo: user });
  jest.spyOn(userCenter, 'autoLogin').mockResolvedValue({ ticket: 'new' });
  jest.spyOn(userCenter, 'getUserInfo').mockResolvedValue({ nickname: '小梧', phone: '138' });
});
afterEach(() => jest.restoreAllMocks());

it('saves the new ticket and the profile', async () => {
  await renewLogin('old');
  expect(getUser()).toMatchObject({
    ticket: 'new',
    passid: 7,
    nickname: '小梧',
    avatar: 'a.png',
    phone: '138',
    email: '',
  });
});

it('saves the new ticket when the profile does not load', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(userCenter, 'getUserInfo').mockRejectedValue(new Error('down'));
  await renewLogin('old');
  expect(getUser()).toEqual({ ...user, ticket: 'new' });
});

it.each([
  ['signs out', userInfoInit],
  ['switches accounts', { ...userInfoInit, ticket: 'other', passid: 8 }],
])('does not restore a user who %s during the renewal', async (_case, next) => {
  const changeUser = async () => {
    useUserStore.setState({ userInfo: next });
    return { ticket: 'new', nickname: '小梧' };
  };
  jest.spyOn(userCenter, 'getUserInfo').mockImplementation(changeUser);
  await renewLogin('old');
  expect(getUser()).toEqual(next);

  useUserStore.setState({ userInfo: user });
  jest.spyOn(userCenter, 'autoLogin').mockImplementation(changeUser);
  await renewLogin('old');
  expect(getUser()).toEqual(next);
});

it.each([
  ['without a ticket', '', { ...user, ticket: '' }],
  ['without an account', 'old', { ...user, passid: 0 }],
  ['after a new login', 'old', { ...user, ticket: 'other' }],
  ['after the first login', '', user],
])('sends no request %s', async (_case, ticketAtStart, userInfo) => {
  useUserStore.setState({ userInfo });
  await renewLogin(ticketAtStart);
  expect(userCenter.autoLogin).not.toHaveBeenCalled();
});
