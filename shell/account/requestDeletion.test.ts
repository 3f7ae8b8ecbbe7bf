import { postToMaker } from 'platform/src/makerService/makerService';
import { requestDeletion } from './requestDeletion';

jest.mock('platform/src/makerService/makerService', () => ({ postToMaker: jest.fn() }));

const NETWORK_ERROR = new Error('网络错误，请稍后再试');
const SIGNED_OUT = Object.assign(new Error('登录已过期，请重新登录'), { msg: '登录已过期，请重新登录', code: 401 });
const WRONG_CODE = Object.assign(new Error('验证码错误'), { msg: '验证码错误', code: 400 });
const ACCOUNT = { nickname: '小梧' };

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it.each([
  ['the service accepts the request', [{}], 'deleted'],
  ['the service rejects the request', [WRONG_CODE], WRONG_CODE],
  ['the login has expired', [SIGNED_OUT], SIGNED_OUT],
  ['the account is deleted but the response is lost', [NETWORK_ERROR, SIGNED_OUT], 'deleted'],
  ['a slow service deletes the account after the first check', [NETWORK_ERROR, ACCOUNT, SIGNED_OUT], 'deleted'],
  ['the request never arrives', [NETWORK_ERROR, ACCOUNT, NETWORK_ERROR, ACCOUNT], 'notDeleted'],
  ['the connection breaks during the checks', [NETWORK_ERROR, ACCOUNT, NETWORK_ERROR, NETWORK_ERROR], 'unknown'],
])('returns the outcome when %s', async (_case, responses, expected) => {
  jest.mocked(postToMaker).mockReset();
  for (const response of responses)
    if (response instanceof Error) jest.mocked(postToMaker).mockRejectedValueOnce(response);
    else jest.mocked(postToMaker).mockResolvedValueOnce(response);
  const outcome = requestDeletion('123456').catch((error) => error);
  await jest.runAllTimersAsync();
  expect(await outcome).toBe(expected);
  expect(postToMaker).toHaveBeenCalledTimes(responses.length);
});
