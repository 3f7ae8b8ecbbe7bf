import { renderHook, waitFor } from '@testing-library/react-native';
import { App } from '@/test/app';
import { getCommonInfoApi } from '../api/systemApi';
import { queryClient } from '../requests/queryClient';
import { useCommonInfo } from './commonInfo';
import { GuideVideoStorage } from './keyValueStores';

jest.mock('../api/systemApi', () => ({ ...jest.requireActual('../api/systemApi'), getCommonInfoApi: jest.fn() }));
const load = jest.mocked(getCommonInfoApi);
afterEach(() => queryClient.clear());

it('loads the current configuration with one request for all callers', async () => {
  GuideVideoStorage.set('guideVideo', '{"default_tab_index":1}');
  load.mockResolvedValue({ code: 200, data: { default_tab_index: 2 } });
  const { result } = await renderHook(() => [useCommonInfo(), useCommonInfo()], { wrapper: App });
  await waitFor(() => expect(result.current).toMatchObject([{ default_tab_index: 2 }, { default_tab_index: 2 }]));
  expect(load).toHaveBeenCalledTimes(1);
});

it('keeps the stored configuration after a failed request', async () => {
  GuideVideoStorage.set('guideVideo', '{"default_tab_index":1}');
  load.mockRejectedValue(new Error('offline'));
  const { result } = await renderHook(useCommonInfo, { wrapper: App });
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  expect(result.current).toMatchObject({ default_tab_index: 1 });
});
