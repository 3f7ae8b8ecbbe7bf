import { act, renderHook, waitFor } from '@testing-library/react-native';
import { App } from '@/test/app';
import { resetQueries } from '../../core/requests/queryClient';
import { useTemplate } from './useTemplate';

it('keeps a template during a login, but not for another id', async () => {
  const load = jest.fn(async (id: string) => ({ data: { id } }));
  const { result, rerender } = await renderHook(
    ({ id }: { id: string }) => useTemplate(['template', id], () => load(id)),
    {
      initialProps: { id: '1' },
      wrapper: App,
    },
  );
  await waitFor(() => expect(result.current.template).toEqual({ id: '1' }));

  load.mockRejectedValue({ msg: '模板不存在' });
  await act(async () => resetQueries());
  await waitFor(() => expect(result.current.hasFailed).toBe(true));
  expect(result.current.template).toEqual({ id: '1' });

  await rerender({ id: '2' });
  await waitFor(() => expect(result.current.hasFailed).toBe(true));
  expect(result.current.template).toBeUndefined();
});
