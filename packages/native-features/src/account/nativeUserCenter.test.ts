import { askMaker } from 'platform/src/makerService/makerService';
import { autoLogin, loginByPhoneNumber, logout } from './nativeUserCenter';

jest.mock('platform/src/makerService/makerService', () => ({ askMaker: jest.fn(async () => ({})) }));

const settle = () => new Promise(setImmediate);

it('gives a promise to callers without a callback, with the error as it is', async () => {
  const refusal = new Error('验证码错误');
  jest.mocked(askMaker).mockRejectedValueOnce(refusal);
  await expect(loginByPhoneNumber('13800000000', '1234')).rejects.toBe(refusal);
});

it.each([
  ['an error', new Error('验证码错误'), '验证码错误'],
  ['something else', 'offline', 'offline'],
])('tells a login callback the message of %s', async (_case, failure, message) => {
  jest.mocked(askMaker).mockRejectedValueOnce(failure);
  const onFail = jest.fn();
  expect(loginByPhoneNumber('13800000000', '1234', jest.fn(), onFail)).toBeUndefined();
  await settle();
  expect(onFail).toHaveBeenCalledWith({ message });
});

it('tells the failure callback of an exception in the success callback', async () => {
  const exception = new Error('page is gone');
  const onFail = jest.fn();
  autoLogin(() => {
    throw exception;
  }, onFail);
  await settle();
  expect(onFail).toHaveBeenCalledWith(exception);
});

it('hands no answer to the callback of a sign-out', async () => {
  const onDone = jest.fn();
  logout(onDone);
  await settle();
  expect(onDone.mock.calls).toEqual([[]]);
});
