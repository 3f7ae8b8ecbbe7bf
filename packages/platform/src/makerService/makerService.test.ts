import { askMaker } from './makerService';

it('gives up on a service that does not answer', async () => {
  jest.useFakeTimers();
  jest.spyOn(global, 'fetch').mockImplementation(
    (_address, options) =>
      new Promise((_resolve, reject) => {
        options?.signal?.addEventListener('abort', reject);
      }),
  );
  const answer = askMaker('user-center/one-tap-login');
  const outcome = expect(answer).rejects.toThrow('网络错误，请稍后再试');
  await jest.advanceTimersByTimeAsync(15_000);
  await outcome;
});
