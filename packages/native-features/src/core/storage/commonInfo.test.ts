import { getCommonInfoApi } from '../api/systemApi';
import { queryClient } from '../requests/queryClient';
import { loadCommonInfo } from './commonInfo';
import { GuideVideoStorage } from './keyValueStores';

jest.mock('../api/systemApi', () => ({ ...jest.requireActual('../api/systemApi'), getCommonInfoApi: jest.fn() }));
const load = jest.mocked(getCommonInfoApi);
afterAll(() => queryClient.clear());

it('sends one request for all callers, and none when the configuration is stored', async () => {
  GuideVideoStorage.set('guideVideo', '{}');
  load.mockRejectedValueOnce(new Error('offline'));
  await expect(loadCommonInfo()).rejects.toThrow('offline');

  const info = { default_tab_index: 0, open_video_check: true };
  load.mockResolvedValue({ code: 200, data: info });
  const both = await Promise.all([loadCommonInfo(), loadCommonInfo()]);
  expect(both).toEqual([info, info]);
  expect(await loadCommonInfo()).toEqual(info);
  expect(load).toHaveBeenCalledTimes(2);
});
