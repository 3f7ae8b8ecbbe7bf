import { act, renderHook } from '@testing-library/react-native';
import { useLoaded } from './useLoaded';

type Answer = { resolve: (value: string) => void; reject: (error: unknown) => void };

it('follows the latest key and attempt only', async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  const answers: Answer[] = [];
  const load = (_key: string) => new Promise<string>((resolve, reject) => answers.push({ resolve, reject }));
  const { result, rerender } = await renderHook((key: string | null) => useLoaded('letters', key, load), {
    initialProps: null,
  });
  expect(answers).toHaveLength(0);

  await rerender('a');
  await rerender('b');
  await act(async () => answers[1]?.reject('offline'));
  expect(result.current.status).toBe('failed');
  await act(async () => result.current.reload());
  await act(async () => answers[0]?.resolve('A'));
  expect(result.current.status).toBe('loading');
  await act(async () => answers[2]?.resolve('B'));
  expect(result.current).toMatchObject({ status: 'ready', value: 'B' });
});
