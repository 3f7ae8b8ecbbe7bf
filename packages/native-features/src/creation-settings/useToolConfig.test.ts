import { act, renderHook } from '@testing-library/react-native';
import { App } from '@/test/app';
import { resetQueries } from '../core/requests/queryClient';
import { getStaticResourceConfig } from './getStaticResourceConfig';
import { useToolConfig } from './useToolConfig';

jest.mock('./getStaticResourceConfig', () => ({ getStaticResourceConfig: jest.fn() }));

it('keeps the options while a login reloads them', async () => {
  const options = { recommend_topic_type: ['#主角'] };
  jest
    .mocked(getStaticResourceConfig)
    .mockResolvedValueOnce(options)
    .mockReturnValue(new Promise(() => {}));
  jest.useFakeTimers();
  const { result } = await renderHook(() => useToolConfig(17, Boolean), { wrapper: App });
  const flush = () => act(() => jest.advanceTimersByTimeAsync(100));
  await flush();
  expect(result.current.config).toEqual(options);
  resetQueries();
  await flush();
  expect(getStaticResourceConfig).toHaveBeenCalledTimes(2);
  expect(result.current).toMatchObject({ config: options, isLoading: false });
  jest.useRealTimers();
});
