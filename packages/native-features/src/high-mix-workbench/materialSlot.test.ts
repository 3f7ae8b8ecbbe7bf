import type { MaterialData } from './cloudMaterial';
import { EMPTY_SLOT, findDramaProblem, type MaterialSlot, startLoading, takeAnswer } from './materialSlot';

const request = { task_id: 7, task_type: 1, baidu_material: '' };
const list = (...names: string[]) => names.map((play_url, index) => ({ sort_id: index + 1, play_url }));
const slotOf = (selectedPaths: string[], data: Partial<MaterialData> = {}): MaterialSlot => ({
  status: 'ready',
  data: { ...request, selected_episode: list('a', 'b', 'c'), ...data },
  selectedPaths,
});

it.each([
  ['nothing was chosen yet', EMPTY_SLOT, ['a', 'b', 'd']],
  ['some chosen episodes are gone', slotOf(['c', 'b']), ['b']],
  ['the user had cleared the choice', slotOf([]), []],
  ['another drama was shown', slotOf(['a'], { task_id: 8 }), ['a', 'b', 'd']],
])('episodes arrive: %s', (_case, slot, selectedPaths) => {
  const answer = { selected_episode: [...list('a', 'b', 'd'), { sort_id: 4, play_url: ' ' }] };
  const next = takeAnswer(startLoading(slot, request), request, answer);
  expect(next).toEqual({ status: 'ready', data: { ...request, selected_episode: list('a', 'b', 'd') }, selectedPaths });
});

it('the same episodes are not drawn again', () => {
  const slot = slotOf(['a']);
  const next = takeAnswer(slot, request, { selected_episode: list('a', 'b', 'c') });
  expect(next.data?.selected_episode).toBe(slot.data?.selected_episode);
});

it.each([
  [{}, null],
  [{ task_id: 0 }, '剧集参数无效，请重新选择'],
  [{ task_id: Number.NaN }, '剧集参数无效，请重新选择'],
  [{ task_type: 0 }, '剧集参数无效'],
  [{ task_type: 2 }, '海外剧集参数无效，请重新选择'],
  [{ task_type: 2, episodes: [{ sort_id: 1, play_url: 'a' }] }, null],
])('a drama with %j', (change, problem) => {
  expect(findDramaProblem({ ...request, ...change })).toBe(problem);
});
