import { postToMaker } from './makerService';

it('rejects with a network error when the service does not respond', async () => {
  jest.useFakeTimers();
  jest.spyOn(global, 'fetch').mockImplementation(
    (_url, options) =>
      new Promise((_resolve, reject) => {
        options?.signal?.addEventListener('abort', reject);
      }),
  );
  const response = postToMaker('user-center/one-tap-login');
  const outcome = expect(response).rejects.toThrow('网络错误，请稍后再试');
  await jest.advanceTimersByTimeAsync(15_000);
  await outcome;
});

it('rejects when a web page arrives instead of a response', async () => {
  jest.spyOn(global, 'fetch').mockResolvedValue(new Response('<html></html>'));
  await expect(postToMaker('user-center/logoff')).rejects.toThrow('服务暂时不可用，请稍后再试');
});

it.each(['', 'null', '{}'])('accepts the response %j of an action without a result', async (text) => {
  jest.spyOn(global, 'fetch').mockResolvedValue(new Response(text));
  expect(await postToMaker('user-center/send-login-code')).toEqual({});
});
