import { act, renderHook } from '@testing-library/react-native';
import { useIsFocused } from 'expo-router';
import { goToLogin } from '../account/loginGate';
import { userInfoInit, useUserStore } from '../account/userStore';
import { watchPages } from '../core/pagesInFront';
import { showToast } from '../core/toast';
import { useCreation } from './useCreation';

jest.mock('expo-router', () => ({ ...jest.requireActual('expo-router'), useIsFocused: jest.fn() }));
jest.mock('../account/loginGate', () => ({ ...jest.requireActual('../account/loginGate'), goToLogin: jest.fn() }));
jest.mock('../core/pagesInFront', () => ({
  ...jest.requireActual('../core/pagesInFront'),
  watchPages: jest.fn(() => () => {}),
}));
jest.mock('../core/toast', () => ({ showToast: jest.fn() }));

const signIn = (ticket: string) => useUserStore.setState({ userInfo: { ...userInfoInit, ticket, passid: 7 } });

/** A tool page with a form. */
async function openTool(ticket: string) {
  jest.clearAllMocks();
  jest.mocked(useIsFocused).mockReturnValue(true);
  signIn(ticket);
  const submit = jest.fn(async () => ({ data: { task_id: '7' } }));
  const follow = jest.fn();
  const { result, rerender, unmount } = await renderHook(() => useCreation());
  const press = (times = 1) =>
    act(async () => {
      for (let count = 0; count < times; count += 1) result.current.start({ submit, follow });
    });
  /** Another page covers it, and goes after something has happened there. */
  async function cover(happen = () => {}) {
    jest.mocked(useIsFocused).mockReturnValue(false);
    await rerender({});
    await act(async () => happen());
    jest.mocked(useIsFocused).mockReturnValue(true);
    await rerender({});
  }
  return { submit, follow, press, cover, leave: unmount };
}

it('makes one task of two quick presses', async () => {
  const { submit, follow, press } = await openTool('a');
  await press(2);
  await press();
  expect(submit).toHaveBeenCalledTimes(1);
  expect(follow).toHaveBeenCalledTimes(1);
});

it('says why nothing was made, and starts again', async () => {
  const { submit, follow, press } = await openTool('a');
  submit.mockRejectedValueOnce({ code: 500, msg: '余额不足' });
  await press();
  expect(jest.mocked(showToast).mock.calls).toEqual([['余额不足']]);
  await press();
  expect(follow).toHaveBeenCalledTimes(1);
});

it('tells whoever is elsewhere by now how it ended', async () => {
  const { submit, follow, press, leave } = await openTool('a');
  let answer: (task: { data: { task_id: string } }) => void = () => {};
  submit.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  await press();
  await leave();
  await act(async () => answer({ data: { task_id: '7' } }));
  expect(jest.mocked(showToast).mock.calls).toEqual([[expect.stringContaining('作品集')]]);
  expect(follow).not.toHaveBeenCalled();
});

it('submits a guest’s form after the login, but not after one for something else', async () => {
  const { submit, press, cover } = await openTool('');
  await press();
  expect(goToLogin).toHaveBeenCalledTimes(1);
  await cover();
  await cover(() => signIn('b'));
  expect(submit).not.toHaveBeenCalled();

  await act(async () => signIn(''));
  await press();
  await cover(() => signIn('c'));
  expect(submit).toHaveBeenCalledTimes(1);
});

it('does not wait for a login that was closed before it was drawn', async () => {
  const { submit, press } = await openTool('');
  await press();
  await act(async () => jest.mocked(watchPages).mock.lastCall?.[0]());
  await act(async () => signIn('b'));
  expect(submit).not.toHaveBeenCalled();
});
