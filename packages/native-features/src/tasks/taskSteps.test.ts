import { normalizeTaskProgress } from './taskSteps';

const step = (step_id: number) => ({ step_id, step_name: '', status_desc: '', step_status: 1 });

it.each([
  ['puts the media check first', [1, 100, 2], 2, [100, 1, 2], [1, 2, 3], 3],
  ['keeps the number of a current step that is not listed', [1, 100, 2], 7, [100, 1, 2], [1, 2, 3], 7],
  ['removes a duplicate media check', [100, 1, 100], 100, [100, 1], [1, 2], 1],
  ['numbers steps by their ids when there is no media check', [1, 2, 4], 2, [1, 2, 4], [1, 2, 4], 2],
  ['accepts an empty list', [], 1, [], [], 1],
])('%s', (_case, ids, current, order, indices, currentDisplayIndex) => {
  const progress = normalizeTaskProgress(ids.map(step), current);
  expect(progress.stepList.map(({ step_id }) => step_id)).toEqual(order);
  expect(progress.stepList.map(({ displayIndex }) => displayIndex)).toEqual(indices);
  expect(progress.currentDisplayIndex).toBe(currentDisplayIndex);
});
