import { act, renderHook } from '@testing-library/react-native';
import { useInitialParams } from './useInitialParams';
import { userInfoInit, useUserStore } from './userStore';

jest.mock('expo-router', () => ({ useRoute: () => ({ params: { texts: '第一章' } }) }));

it('gives what the page was opened with to whoever opened it, also when they sign in on the way', async () => {
  const signIn = (passid: number) => act(async () => useUserStore.setState({ userInfo: { ...userInfoInit, passid } }));
  const { result } = await renderHook(() => useInitialParams<'texts'>());
  const opened = result.current;
  expect(opened.start).toEqual({ texts: '第一章' });

  await signIn(1);
  // An expired login.
  await signIn(0);
  await signIn(1);
  expect(result.current).toEqual(opened);

  await signIn(2);
  expect(result.current.start).toEqual({});
  expect(result.current.key).not.toBe(opened.key);
});
