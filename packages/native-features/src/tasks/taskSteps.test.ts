import { normalizeTaskProgress } from './taskSteps';

const step = (step_id: number) => ({ step_id, step_name: '', status_desc: '', step_status: 1 });

it.each([
  ['puts the lead step first', [1, 100, 2], 2, [100, 1, 2], [1, 2, 3], 3],
  ['keeps a current step that is not listed', [1, 100, 2], 7, [100, 1, 2], [1, 2, 3], 7],
  ['shows one lead step', [100, 1, 100], 100, [100, 1], [1, 2], 1],
  ['keeps the ids of ordinary steps', [1, 2, 4], 2, [1, 2, 4], [1, 2, 4], 2],
  ['bears no steps', [], 1, [], [], 1],
])('%s', (_case, ids, current, order, indices, currentDisplayIndex) => {
  const shown = normalizeTaskProgress(ids.map(step), current);
  expect(shown.stepList.map(({ step_id }) => step_id)).toEqual(order);
  expect(shown.stepList.map(({ displayIndex }) => displayIndex)).toEqual(indices);
  expect(shown.currentDisplayIndex).toBe(currentDisplayIndex);
});
