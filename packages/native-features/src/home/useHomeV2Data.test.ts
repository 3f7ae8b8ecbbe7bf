import { existsSync } from 'node:fs';
import path from 'node:path';
import { renderHook, waitFor } from '@testing-library/react-native';
import { App } from '../../../../test/app';
import { configure } from '../core/config';
import type { HostConfig } from '../core/config.types';
import { queryClient } from '../core/requests/queryClient';
import { HOME_V2_DEFAULT_DATA } from './defaultHomeV2';
import { HomeV2Storage, HomeV2StorageEvent } from './homeV2Data';
import { useHomeV2Data } from './useHomeV2Data';

const HOME = { banner: [], jg_area: [{ name: '新工具' }], jg_area_inner: [], area_list: [] };

/** Renders the home. The service responds with `data`. */
async function openHome(data: unknown) {
  queryClient.clear();
  configure({ getHost: async () => ({ apiHost: '' }) as HostConfig, httpGet: async () => ({ code: 200, data }) });
  const { result } = await renderHook(useHomeV2Data, { wrapper: App });
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  return result;
}

beforeEach(HomeV2StorageEvent.clearData);
afterAll(() => queryClient.clear());

it.each([
  ['no data', undefined],
  ['a home without its list of sections', { banner: [], jg_area: [], area_list: [] }],
  ['only empty lists', { ...HOME, jg_area: [null], area_list: [{ name: '工具', list: [] }] }],
  ['banners that are not a list', { ...HOME, banner: {} }],
])('shows the built-in home when the service sends %s', async (_case, data) => {
  HomeV2Storage.set('data', '{"banner":[]');
  const home = await openHome(data);
  expect(home.current.areaList).toBe(HOME_V2_DEFAULT_DATA.area_list);
  expect(HomeV2StorageEvent.getLastUpdated()).toBe(0);
});

it('shows the last valid home of the service', async () => {
  for (const data of [HOME, null, { ...HOME, jg_area: [] }]) {
    const home = await openHome(data);
    await waitFor(() => expect(home.current.jgArea).toEqual(HOME.jg_area));
  }
});

it('has all images of the built-in home', () => {
  const { banner, jg_area, jg_area_inner, area_list } = HOME_V2_DEFAULT_DATA;
  const items = [...banner, ...jg_area, ...[...jg_area_inner, ...area_list].flatMap(({ list }) => list)];
  const missing = items
    .flatMap(({ cover, corner_icon }) => [cover, corner_icon || cover])
    .map((url = '') => url.replace(/^.*\/resources/, path.join(__dirname, '../../../../public/resources')))
    .filter((file) => !existsSync(file));
  expect(missing).toEqual([]);
});
