import { type ComicState, hasAdvanced, readComicStatus } from './comicState';

const [WAITING, RUNNING, DONE, FAILED, NEEDS_USER] = [1, 2, 3, 4, 5];

const at = (task_status: number, ...steps: number[]) => ({
  task: { task_status, current_step: 2 },
  step_list: steps.map((step_status, index) => ({ step_id: index + 1, step_name: '', status_desc: '', step_status })),
});

it.each([
  ['the service draws', at(RUNNING, DONE, RUNNING, WAITING), 'working'],
  ['the user has to look at a step', at(NEEDS_USER, DONE, DONE, WAITING), 'ready'],
  ['the service calls it running while it waits for the user', at(RUNNING, DONE, DONE, WAITING), 'ready'],
  ['only the step has failed', at(RUNNING, DONE, FAILED, WAITING), 'failed'],
  ['an earlier step had failed once', at(RUNNING, FAILED, RUNNING, WAITING), 'working'],
  ['it failed before its first step', at(FAILED), 'failed'],
  ['all is drawn', at(DONE, DONE, DONE, DONE), 'finished'],
])('%s', (_case, task, expected) => {
  expect(readComicStatus(task)).toBe(expected);
});

it.each([
  ['is unchanged by a new signature', 'https://cdn.test/1.jpg?sign=b', false],
  ['has advanced with another image', 'https://cdn.test/2.jpg?sign=a', true],
])('a comic %s', (_case, image, expected) => {
  const show = (url: string): ComicState => ({
    status: 'ready',
    info: { task: { cover_list: [url] }, step_list: [] },
  });
  expect(hasAdvanced(show('https://cdn.test/1.jpg?sign=a'), show(image))).toBe(expected);
});
