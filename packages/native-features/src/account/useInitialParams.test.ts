import { act, renderHook } from '@testing-library/react-native';
import { useInitialParams } from './useInitialParams';
import { userInfoInit, useUserStore } from './userStore';

jest.mock('expo-router', () => ({ useRoute: () => ({ params: { texts: '第一章' } }) }));

it('returns the page parameters only to the user who opened the page', async () => {
  const signIn = (passid: number) => act(async () => useUserStore.setState({ userInfo: { ...userInfoInit, passid } }));
  const { result } = await renderHook(() => useInitialParams<'texts'>());
  const atOpening = result.current;
  expect(atOpening.initialParams).toEqual({ texts: '第一章' });

  await signIn(1);
  // The login expires.
  await signIn(0);
  await signIn(1);
  expect(result.current).toEqual(atOpening);

  await signIn(2);
  expect(result.current.initialParams).toEqual({});
  expect(result.current.key).not.toBe(atOpening.key);
});
