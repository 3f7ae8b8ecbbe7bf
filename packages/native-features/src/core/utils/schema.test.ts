import {
  flag,
  type Infer,
  id,
  listOf,
  nonEmptyListOf,
  number,
  optional,
  optionalListOf,
  read,
  record,
  text,
} from './schema';

const work = record({
  task_id: id,
  name: optional(text),
  steps: listOf(record({ step: number })),
  tags: optionalListOf(text),
});
const choice = record({ styles: nonEmptyListOf(record({ name: text })) });

it.each<[string, unknown, Infer<typeof work> | undefined]>([
  [
    'nulls as missing',
    { task_id: 7, name: null, steps: null, tags: null },
    { task_id: '7', name: undefined, steps: [], tags: undefined },
  ],
  [
    'only usable entries',
    { task_id: 'a', steps: [null, { step: 1 }, {}, 'x'], tags: ['t', 5] },
    { task_id: 'a', steps: [{ step: 1 }], tags: ['t'] },
  ],
  [
    'a list without one as missing',
    { task_id: 'a', steps: [{}], tags: [5] },
    { task_id: 'a', steps: [], tags: undefined },
  ],
  ['a record where a list should be', { task_id: 'a', steps: { step: 1 } }, { task_id: 'a', steps: [] }],
  ['further fields', { task_id: 'a', steps: [], more: [null] }, { task_id: 'a', steps: [], more: [null] } as never],
  ['nothing without what makes it usable', { name: 'x' }, undefined],
  ['nothing out of null', null, undefined],
  ['nothing out of a list', [], undefined],
])('reads %s', (_case, value, expected) => {
  expect(read(work, value)).toEqual(expected);
});

it.each([
  [1, true],
  [0, false],
  ['1', true],
  ['false', false],
  [null, undefined],
  ['', undefined],
])('takes %j for yes or no: %s', (value, expected) => {
  expect(read(flag, value)).toBe(expected);
});

it.each<[string, unknown, boolean]>([
  ['one that can be chosen', { styles: [null, { name: '古风' }] }, true],
  ['none that can be', { styles: [null, {}] }, false],
  ['an empty list', { styles: [] }, false],
  ['nothing', {}, false],
])('a list that has to have an entry, with %s: usable? %s', (_case, value, isUsable) => {
  expect(read(choice, value) !== undefined).toBe(isUsable);
});
