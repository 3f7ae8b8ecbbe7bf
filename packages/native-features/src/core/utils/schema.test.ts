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

const task = record({
  task_id: id,
  name: optional(text),
  steps: listOf(record({ step: number })),
  tags: optionalListOf(text),
});
const config = record({ styles: nonEmptyListOf(record({ name: text })) });

it.each<[string, unknown, Infer<typeof task> | undefined]>([
  [
    'nulls as missing fields',
    { task_id: 7, name: null, steps: null, tags: null },
    { task_id: '7', name: undefined, steps: [], tags: undefined },
  ],
  [
    'only the valid entries of a list',
    { task_id: 'a', steps: [null, { step: 1 }, {}, 'x'], tags: ['t', 5] },
    { task_id: 'a', steps: [{ step: 1 }], tags: ['t'] },
  ],
  [
    'a list without valid entries as missing',
    { task_id: 'a', steps: [{}], tags: [5] },
    { task_id: 'a', steps: [], tags: undefined },
  ],
  ['a record instead of a list as an empty list', { task_id: 'a', steps: { step: 1 } }, { task_id: 'a', steps: [] }],
  [
    'other fields unchanged',
    { task_id: 'a', steps: [], more: [null] },
    { task_id: 'a', steps: [], more: [null] } as never,
  ],
  ['nothing without a required field', { name: 'x' }, undefined],
  ['nothing from null', null, undefined],
  ['nothing from a list', [], undefined],
])('reads %s', (_case, value, expected) => {
  expect(read(task, value)).toEqual(expected);
});

it.each([
  [1, true],
  [0, false],
  ['1', true],
  ['false', false],
  [null, undefined],
  ['', undefined],
])('reads %j as the flag %s', (value, expected) => {
  expect(read(flag, value)).toBe(expected);
});

it.each<[string, unknown, boolean]>([
  ['a valid entry', { styles: [null, { name: '古风' }] }, true],
  ['only invalid entries', { styles: [null, {}] }, false],
  ['an empty list', { styles: [] }, false],
  ['no list', {}, false],
])('a list that must not be empty accepts %s: %s', (_case, value, isValid) => {
  expect(read(config, value) !== undefined).toBe(isValid);
});
