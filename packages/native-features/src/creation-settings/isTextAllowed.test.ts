import { checkSensitiveApi } from '../core/api/contentCheckApi';
import { showToast } from '../core/toast';
import { isTextAllowed } from './isTextAllowed';

jest.mock('../core/api/contentCheckApi', () => ({ checkSensitiveApi: jest.fn() }));
jest.mock('../core/toast', () => ({ showToast: jest.fn() }));

beforeEach(() => jest.mocked(showToast).mockReset());

const OFFLINE = { message: 'TypeError: Network request failed' };
it.each<[string, () => Promise<unknown>, boolean, boolean, string[]]>([
  ['passes', async () => ({}), true, true, []],
  ['is refused', () => Promise.reject({ msg: '不行' }), true, false, ['不行']],
  ['is refused without a word', () => Promise.reject({ code: 500 }), true, false, ['内容包含敏感词，请修改后重试']],
  ['meets an ended login', () => Promise.reject({ code: 401 }), true, false, []],
  ['gets no answer', () => Promise.reject(OFFLINE), true, false, ['网络错误，请稍后再试']],
  ['gets no answer after the user has left', () => Promise.reject(OFFLINE), false, false, []],
])('a text that %s', async (_case, answer, isWaiting, isAllowed, toasts) => {
  jest.mocked(checkSensitiveApi).mockImplementation(answer as never);
  expect(await isTextAllowed('归来', () => isWaiting)).toBe(isAllowed);
  expect(jest.mocked(showToast).mock.calls.flat()).toEqual(toasts);
});
