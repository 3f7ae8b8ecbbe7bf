import type { MaterialWork } from '../../core/api/templateApi';
import { canLoadMore, failWorks, isFirstLoad, NEW_LIST, receiveWorks, type WorksList } from './materialWorks';

const work = (task_type: number): MaterialWork => ({
  ...{ task_type, task_name: '橘猫', templete_idx: 1, material_title: '', material_cover: '' },
});
const works = (...types: number[]) => types.map(work);
const pages = (page: number, total_pages: number) => ({ pagination: { page: String(page), total_pages } });

const first = { page: 1, keyword: '猫' };
const second = { page: 2, keyword: '猫' };
const loaded: WorksList = { works: works(1, 2), keyword: '猫', page: 1, hasMore: true, load: null, hasFailed: false };

it.each([
  ['a first page', { ...NEW_LIST, load: first }, first, { list: works(1), ...pages(1, 2) }, [1], true],
  ['the last page', { ...loaded, load: second }, second, { list: works(3), ...pages(2, 2) }, [1, 2, 3], false],
  ['a work that moved on', { ...loaded, load: second }, second, { list: works(2, 3), ...pages(2, 3) }, [1, 2, 3], true],
  ['an empty page', { ...loaded, load: second }, second, { list: [], ...pages(2, 3) }, [1, 2], false],
  ['the answer to an older search', { ...loaded, load: first }, { ...first }, { list: works(9) }, [1, 2], false],
])('%s', (_case, list, load, answer, types, hasMore) => {
  const next = receiveWorks(list, load, answer);
  expect(next.works.map(({ task_type }) => task_type)).toEqual(types);
  expect(canLoadMore(next)).toBe(hasMore);
});

it('has nothing after a failed start, and keeps its works after a failed next page', () => {
  expect(failWorks({ ...loaded, load: first }, first)).toEqual({ ...NEW_LIST, hasFailed: true });
  expect(failWorks({ ...loaded, load: second }, second)).toEqual({ ...loaded, hasMore: false });
});

it('holds places only while there is nothing to show', () => {
  expect([NEW_LIST, { ...NEW_LIST, load: first }].map(isFirstLoad)).toEqual([true, true]);
  expect([loaded, { ...loaded, load: first }, failWorks(loaded, first)].map(isFirstLoad)).toEqual([
    false,
    false,
    false,
  ]);
});
