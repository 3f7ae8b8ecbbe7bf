import { type ComicState, hasAdvanced, readComicStatus } from './comicState';

const [WAITING, RUNNING, DONE, FAILED, NEEDS_USER] = [1, 2, 3, 4, 5];

const createTask = (task_status: number, ...steps: number[]) => ({
  task: { task_status, current_step: 2 },
  step_list: steps.map((step_status, index) => ({ step_id: index + 1, step_name: '', status_desc: '', step_status })),
});

it.each([
  ['a step is running', createTask(RUNNING, DONE, RUNNING, WAITING), 'working'],
  ['the task waits for the user', createTask(NEEDS_USER, DONE, DONE, WAITING), 'ready'],
  ['the task is running, but none of its steps', createTask(RUNNING, DONE, DONE, WAITING), 'ready'],
  ['only the current step has failed', createTask(RUNNING, DONE, FAILED, WAITING), 'failed'],
  ['only an earlier step has failed', createTask(RUNNING, FAILED, RUNNING, WAITING), 'working'],
  ['the task has failed before its first step', createTask(FAILED), 'failed'],
  ['all steps are done', createTask(DONE, DONE, DONE, DONE), 'finished'],
])('reads the status of a comic when %s', (_case, task, expected) => {
  expect(readComicStatus(task)).toBe(expected);
});

it.each([
  ['is unchanged by a new signature', 'https://cdn.test/1.jpg?sign=b', false],
  ['has advanced with another image', 'https://cdn.test/2.jpg?sign=a', true],
])('a comic %s', (_case, image, expected) => {
  const createState = (url: string): ComicState => ({
    status: 'ready',
    info: { task: { cover_list: [url] }, step_list: [] },
  });
  expect(hasAdvanced(createState('https://cdn.test/1.jpg?sign=a'), createState(image))).toBe(expected);
});
