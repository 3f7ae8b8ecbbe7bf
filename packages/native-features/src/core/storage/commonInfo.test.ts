import { getCommonInfoApi } from '../api/systemApi';
import { queryClient } from '../requests/queryClient';
import { loadCommonInfo } from './commonInfo';
import { GuideVideoStorage } from './keyValueStores';

jest.mock('../api/systemApi', () => ({ ...jest.requireActual('../api/systemApi'), getCommonInfoApi: jest.fn() }));
const ask = jest.mocked(getCommonInfoApi);
afterAll(() => queryClient.clear());

it('asks the service once for all callers, again after a failure, and never for what the device has', async () => {
  GuideVideoStorage.set('guideVideo', '{}');
  ask.mockRejectedValueOnce(new Error('offline'));
  await expect(loadCommonInfo()).rejects.toThrow('offline');

  const info = { default_tab_index: 0, open_video_check: true };
  ask.mockResolvedValue({ code: 200, data: info });
  const both = await Promise.all([loadCommonInfo(), loadCommonInfo()]);
  expect(both).toEqual([info, info]);
  expect(await loadCommonInfo()).toEqual(info);
  expect(ask).toHaveBeenCalledTimes(2);
});
