import { router } from 'expo-router';
import { configure } from '../core/config';
import { goToLogin, handleNavigateWithLogin } from './loginGate';
import { useTouristModeStore } from './touristMode';
import { userInfoInit, useUserStore } from './userStore';

const pushPage = jest.spyOn(router, 'push').mockImplementation(() => {});
beforeEach(() => pushPage.mockClear());

it.each([
  ['opens the login page for a guest', '', false, false],
  ['runs the action of a signed-in user', 'ticket', false, true],
  ['runs the action of a guest in guest mode', '', true, true],
])('%s', (_case, ticket, tourist_mode, expected) => {
  useUserStore.setState({ userInfo: { ...userInfoInit, ticket } });
  useTouristModeStore.setState({ tourist_mode });
  const action = jest.fn();
  handleNavigateWithLogin(action);
  expect(action).toHaveBeenCalledTimes(expected ? 1 : 0);
  expect(pushPage).toHaveBeenCalledTimes(expected ? 0 : 1);
});

it('opens the login page of the host app if it has one', () => {
  goToLogin('', { reqId: '5' });
  expect(pushPage).toHaveBeenCalledWith({ pathname: '/login', params: { reqId: '5' } });
  const openHostLogin = jest.fn();
  configure({ goToLogin: openHostLogin });
  goToLogin('', { reqId: '5' });
  expect(openHostLogin).toHaveBeenCalledWith();
  expect(pushPage).toHaveBeenCalledTimes(1);
});
