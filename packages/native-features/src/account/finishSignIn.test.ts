import { getApiUserInfo } from '../core/api/userApi';
import { appEventBus } from '../core/appEvents';
import { finishSignIn } from './finishSignIn';
import { userInfoInit, useUserStore } from './userStore';

jest.mock('platform/src/makerService/makerService', () => ({ askMaker: async () => ({}) }));
jest.mock('../core/api/userApi', () => ({ getApiUserInfo: jest.fn() }));

const FORMER = { ...userInfoInit, ticket: 'old', passid: 6, reqId: '5', invite_code: 'QW6' };
const ANSWER = { ticket: 'new', passid: 7, user: { phone: '13912345678' } };

let steps: string[] = [];
const page = {
  signal: new AbortController().signal,
  leave: () => steps.push('leave'),
  onLoginChanged: () => steps.push('tell'),
};
const answerCode = (wasInvited: boolean) => async () => {
  steps.push('ask');
  return wasInvited;
};

beforeEach(() => {
  jest.useFakeTimers();
  steps = [];
  useUserStore.setState({ userInfo: FORMER });
});
appEventBus.on('ShowRegisterSuccessModal', () => steps.push('welcome'));

it.each([
  ['a first login with a friend’s code', 1, { askInviteCode: answerCode(true) }, 'ask tell leave welcome'],
  ['one that a web page asked for', 1, { askInviteCode: answerCode(true), reqId: '9' }, 'ask tell leave'],
  ['a first login without a code', 1, { askInviteCode: answerCode(false) }, 'ask tell leave'],
  ['a later login', 0, { askInviteCode: answerCode(true) }, 'tell leave'],
  ['a page that was left meanwhile', 1, { askInviteCode: answerCode(true), signal: AbortSignal.abort() }, 'tell'],
])('after %s', async (_case, is_first_login, special, expected) => {
  jest.mocked(getApiUserInfo).mockResolvedValueOnce({ code: 200, data: { is_first_login } });
  await finishSignIn(ANSWER, { ...page, ...special });
  jest.runAllTimers();
  expect(steps.join(' ')).toBe(expected);
  const { userInfo } = useUserStore.getState();
  expect(userInfo).toMatchObject({ ticket: 'new', passid: 7, phone: '13912345678' });
  expect([userInfo.reqId, userInfo.invite_code]).toEqual(['reqId' in special ? special.reqId : undefined, undefined]);
});

it('does not take an answer without a ticket for a login', async () => {
  await expect(finishSignIn({ passid: 7 }, { ...page, askInviteCode: answerCode(true) })).rejects.toThrow();
  expect(useUserStore.getState().userInfo).toBe(FORMER);
  expect(steps).toEqual([]);
});
