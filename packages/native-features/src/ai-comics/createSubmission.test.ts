import { userInfoInit, useUserStore } from '../account/userStore';
import { CreationError } from '../creation/creationResult';
import { createSubmission } from './createSubmission';

const signIn = (passid: number) => useUserStore.setState({ userInfo: { ...userInfoInit, ticket: 'a', passid } });
beforeEach(() => {
  jest.useFakeTimers();
  signIn(7);
});
afterEach(() => jest.useRealTimers());

const lose = () => Promise.reject({ message: 'timeout' });
const reject = () => Promise.reject(new CreationError('任务正在生成，请稍候'));

let count = 0;
/** Each press comes from a page that was just opened. `found`: what the comic shows. */
function openComic() {
  count += 1;
  const key = String(count);
  return async (send: () => Promise<string>, found?: string, form?: string[]) => {
    const submit = createSubmission({ key, form, send, find: async () => found, onUnconfirmed: () => {} });
    const result = submit().catch(({ message }: Error) => message);
    await jest.advanceTimersByTimeAsync(20_000);
    return result;
  };
}

it.each([
  ['the submission that was lost', [lose]],
  ['a lost submission when the next one was rejected', [lose, reject]],
])('finds %s instead of submitting again', async (_case, earlier) => {
  const press = openComic();
  for (const send of earlier) await press(send);
  const send = jest.fn();
  expect(await press(send, 'task')).toBe('task');
  expect(send).not.toHaveBeenCalled();
});

it.each([
  ['after a rejection', reject, 7],
  ['for another user', lose, 8],
])('submits at once %s', async (_case, earlier, passid) => {
  const press = openComic();
  await press(earlier);
  signIn(passid);
  const send = jest.fn(async () => 'task');
  void press(send);
  expect(send).toHaveBeenCalled();
});

it('says that the lost submission has begun when the form has changed since', async () => {
  const press = openComic();
  await press(lose, undefined, ['红发']);
  const send = jest.fn(async () => 'second');
  expect(await press(send, 'first', ['蓝发'])).toBe('上次提交的内容已经开始生成');
  expect(send).not.toHaveBeenCalled();
  expect(await press(send, 'first', ['蓝发'])).toBe('second');
});
