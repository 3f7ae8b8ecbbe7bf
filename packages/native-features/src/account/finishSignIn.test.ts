import { getApiUserInfo } from '../core/api/userApi';
import { appEventBus } from '../core/appEvents';
import { finishSignIn } from './finishSignIn';
import { userInfoInit, useUserStore } from './userStore';

jest.mock('platform/src/makerService/makerService', () => ({ postToMaker: async () => ({}) }));
jest.mock('../core/api/userApi', () => ({ getApiUserInfo: jest.fn() }));

const PREVIOUS_USER = { ...userInfoInit, ticket: 'old', passid: 6, reqId: '5', invite_code: 'QW6' };
const RESPONSE = { ticket: 'new', passid: 7, user: { phone: '13912345678' } };

let steps: string[] = [];
const options = {
  signal: new AbortController().signal,
  closeLoginPages: () => steps.push('close'),
  onLoginChanged: () => steps.push('notify'),
};
const enterCode = (wasInvited: boolean) => async () => {
  steps.push('ask');
  return wasInvited;
};

beforeEach(() => {
  jest.useFakeTimers();
  steps = [];
  useUserStore.setState({ userInfo: PREVIOUS_USER });
});
appEventBus.on('ShowRegisterSuccessModal', () => steps.push('welcome'));

it.each([
  ['a first login with a friend’s code', 1, { requestInviteCode: enterCode(true) }, 'ask notify close welcome'],
  [
    'a first login that a web page requested',
    1,
    { requestInviteCode: enterCode(true), reqId: '9' },
    'ask notify close',
  ],
  ['a first login without a code', 1, { requestInviteCode: enterCode(false) }, 'ask notify close'],
  ['a later login', 0, { requestInviteCode: enterCode(true) }, 'notify close'],
  ['a login whose page was closed', 1, { requestInviteCode: enterCode(true), signal: AbortSignal.abort() }, 'notify'],
])('runs the steps of %s', async (_case, is_first_login, special, expected) => {
  jest.mocked(getApiUserInfo).mockResolvedValueOnce({ code: 200, data: { is_first_login } });
  await finishSignIn(RESPONSE, { ...options, ...special });
  jest.runAllTimers();
  expect(steps.join(' ')).toBe(expected);
  const { userInfo } = useUserStore.getState();
  expect(userInfo).toMatchObject({ ticket: 'new', passid: 7, phone: '13912345678' });
  expect([userInfo.reqId, userInfo.invite_code]).toEqual(['reqId' in special ? special.reqId : undefined, undefined]);
});

it('rejects a response without a ticket', async () => {
  await expect(finishSignIn({ passid: 7 }, { ...options, requestInviteCode: enterCode(true) })).rejects.toThrow();
  expect(useUserStore.getState().userInfo).toBe(PREVIOUS_USER);
  expect(steps).toEqual([]);
});
