import { act, renderHook } from '@testing-library/react-native';
import { useTouristModeStore } from '../account/touristMode';
import { FAVORITE_MATERIAL_TYPE, type TemplateMaterialItem } from '../core/api/templateApi';
import { configure } from '../core/config';
import type { HostConfig } from '../core/config.types';
import { queryClient } from '../core/requests/queryClient';
import { showToast } from '../core/toast';
import { getTemplatesKey } from './templateLists';
import { useMaterialFavoriteToggle } from './useMaterialFavoriteToggle';

jest.mock('../core/toast');

const ALL = 0;
const template = (task_type: number, is_favorite: boolean): TemplateMaterialItem => ({
  task_type,
  is_favorite,
  material_title: '',
  material_cover: '',
  material_url: '',
});
const fill = (materialType: number, items: TemplateMaterialItem[]) =>
  queryClient.setQueryData(getTemplatesKey(materialType), { pages: [{ items, hasMore: false }], pageParams: [1] });
const getFavorites = (materialType: number) =>
  queryClient
    .getQueryData<{ pages: { items: TemplateMaterialItem[] }[] }>(getTemplatesKey(materialType))
    ?.pages[0]?.items.map(({ is_favorite }) => is_favorite);

/** Each function responds to one request. */
const responses: ((error?: unknown) => void)[] = [];
beforeEach(() => {
  jest.clearAllMocks();
  responses.length = 0;
  useTouristModeStore.setState({ tourist_mode: true });
  const httpPost = () =>
    new Promise((resolve, reject) => {
      responses.push((error) => (error ? reject(error) : resolve({ code: 200 })));
    });
  configure({ getHost: async () => ({ apiHost: '' }) as HostConfig, httpPost });
});

afterEach(() => queryClient.clear());

test('changes all lists at once, and only undoes the change that is rejected', async () => {
  const { result } = await renderHook(useMaterialFavoriteToggle);
  fill(ALL, [template(1, true), template(2, false)]);
  fill(FAVORITE_MATERIAL_TYPE, [template(1, true)]);

  await act(async () => result.current(1, true));
  await act(async () => result.current(2, false));
  expect(getFavorites(ALL)).toEqual([false, true]);
  expect(getFavorites(FAVORITE_MATERIAL_TYPE)).toEqual([false]);

  const [first, second] = responses;
  await act(async () => second?.());
  expect(showToast).toHaveBeenLastCalledWith('收藏成功');
  await act(async () => first?.({ code: 500, msg: '收藏已满' }));
  expect(showToast).toHaveBeenLastCalledWith('收藏已满');
  expect(getFavorites(ALL)).toEqual([true, true]);
  expect(getFavorites(FAVORITE_MATERIAL_TYPE)).toEqual([true]);
});

test('shows the last saved choice when the second of two quick changes fails', async () => {
  const { result } = await renderHook(useMaterialFavoriteToggle);
  fill(ALL, [template(1, false)]);
  await act(async () => result.current(1, false));
  await act(async () => result.current(1, true));
  expect(getFavorites(ALL)).toEqual([false]);
  // The second change waits for the first.
  expect(responses).toHaveLength(1);

  await act(async () => responses[0]?.());
  expect(showToast).not.toHaveBeenCalled();
  await act(async () => responses[1]?.(new Error('No network')));
  expect(showToast).toHaveBeenCalledWith('操作失败，请稍后再试');
  expect(getFavorites(ALL)).toEqual([true]);
});
