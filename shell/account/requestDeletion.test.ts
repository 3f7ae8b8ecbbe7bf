import { askMaker } from 'platform/src/makerService/makerService';
import { requestDeletion } from './requestDeletion';

jest.mock('platform/src/makerService/makerService', () => ({ askMaker: jest.fn() }));

const LOST = new Error('网络错误，请稍后再试');
const SIGNED_OUT = Object.assign(new Error('登录已过期，请重新登录'), { msg: '登录已过期，请重新登录', code: 401 });
const WRONG_CODE = Object.assign(new Error('验证码错误'), { msg: '验证码错误', code: 400 });
const ACCOUNT = { nickname: '小梧' };

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it.each([
  ['is accepted', [{}], 'deleted'],
  ['is refused', [WRONG_CODE], WRONG_CODE],
  ['meets an expired login', [SIGNED_OUT], SIGNED_OUT],
  ['is accepted without an answer', [LOST, SIGNED_OUT], 'deleted'],
  ['is accepted late, without an answer', [LOST, ACCOUNT, SIGNED_OUT], 'deleted'],
  ['never arrives', [LOST, ACCOUNT, LOST, ACCOUNT], 'kept'],
  ['loses its line', [LOST, ACCOUNT, LOST, LOST], 'unknown'],
])('a deletion that %s', async (_case, answers, expected) => {
  jest.mocked(askMaker).mockReset();
  for (const answer of answers)
    if (answer instanceof Error) jest.mocked(askMaker).mockRejectedValueOnce(answer);
    else jest.mocked(askMaker).mockResolvedValueOnce(answer);
  const outcome = requestDeletion('123456').catch((error) => error);
  await jest.runAllTimersAsync();
  expect(await outcome).toBe(expected);
  expect(askMaker).toHaveBeenCalledTimes(answers.length);
});
