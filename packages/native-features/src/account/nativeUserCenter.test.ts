import { postToMaker } from 'platform/src/makerService/makerService';
import { autoLogin, loginByPhoneNumber, logout } from './nativeUserCenter';

jest.mock('platform/src/makerService/makerService', () => ({ postToMaker: jest.fn(async () => ({})) }));

const flush = () => new Promise(setImmediate);

it('returns a promise that rejects with the original error when there is no callback', async () => {
  const rejection = new Error('验证码错误');
  jest.mocked(postToMaker).mockRejectedValueOnce(rejection);
  await expect(loginByPhoneNumber('13800000000', '1234')).rejects.toBe(rejection);
});

it.each([
  ['an error', new Error('验证码错误'), '验证码错误'],
  ['another value', 'offline', 'offline'],
])('passes the message of %s to the failure callback of a login', async (_case, failure, message) => {
  jest.mocked(postToMaker).mockRejectedValueOnce(failure);
  const onFail = jest.fn();
  expect(loginByPhoneNumber('13800000000', '1234', jest.fn(), onFail)).toBeUndefined();
  await flush();
  expect(onFail).toHaveBeenCalledWith({ message });
});

it('passes an exception in the success callback to the failure callback', async () => {
  const exception = new Error('page is gone');
  const onFail = jest.fn();
  autoLogin(() => {
    throw exception;
  }, onFail);
  await flush();
  expect(onFail).toHaveBeenCalledWith(exception);
});

it('calls the success callback of a logout without arguments', async () => {
  const onDone = jest.fn();
  logout(onDone);
  await flush();
  expect(onDone.mock.calls).toEqual([[]]);
});
