import { act, renderHook } from '@testing-library/react-native';
import { TASK_TYPES } from '../core/tools';
import { setSearchResult } from './dramaSearch';
import { useSelectedDrama } from './useSelectedDrama';

const drama = { task_id: 9002, task_type: 1, baidu_material: '' };
const initialMaterial = { ...drama, name: '雨巷深处有人家' };

it('returns the drama that was selected last, by the route or in the search', async () => {
  let now = 0;
  jest.spyOn(Date, 'now').mockImplementation(() => ++now);
  const { result, rerender } = await renderHook(
    (route: { materialSelectionId: string }) =>
      useSelectedDrama({ taskType: TASK_TYPES.HIGH_MIX, initialMaterial, ...route }),
    { initialProps: { materialSelectionId: 'first' } },
  );
  const first = result.current;
  await rerender({ materialSelectionId: 'second' });
  // A new object, so that the page loads the same drama again.
  expect(result.current).not.toBe(first);
  await act(async () => setSearchResult(undefined, '归来仍是少年', drama));
  expect(result.current?.name).toBe('归来仍是少年');
  await rerender({ materialSelectionId: 'third' });
  expect(result.current?.name).toBe('雨巷深处有人家');
  jest.restoreAllMocks();
});
