import { router } from 'expo-router';
import { configure } from '../core/config';
import { goToLogin, handleNavigateWithLogin } from './loginGate';
import { useTouristModeStore } from './touristMode';
import { userInfoInit, useUserStore } from './userStore';

const pushPage = jest.spyOn(router, 'push').mockImplementation(() => {});
beforeEach(() => pushPage.mockClear());

it.each([
  ['a guest', '', false, false],
  ['a signed-in user', 'ticket', false, true],
  ['anybody in guest mode', '', true, true],
])('%s with ticket "%s" and guest mode %s may go on: %s', (_case, ticket, tourist_mode, expected) => {
  useUserStore.setState({ userInfo: { ...userInfoInit, ticket } });
  useTouristModeStore.setState({ tourist_mode });
  const action = jest.fn();
  handleNavigateWithLogin(action);
  expect(action).toHaveBeenCalledTimes(expected ? 1 : 0);
  expect(pushPage).toHaveBeenCalledTimes(expected ? 0 : 1);
});

it('leaves the login page to an app that has its own', () => {
  goToLogin('', { reqId: '5' });
  expect(pushPage).toHaveBeenCalledWith({ pathname: '/login', params: { reqId: '5' } });
  const openOwn = jest.fn();
  configure({ goToLogin: openOwn });
  goToLogin('', { reqId: '5' });
  expect(openOwn).toHaveBeenCalledWith();
  expect(pushPage).toHaveBeenCalledTimes(1);
});
