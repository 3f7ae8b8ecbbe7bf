import { id, listOf, maybe, maybeListOf, number, type Read, read, record, text } from './read';

const work = record({
  task_id: id,
  name: maybe(text),
  steps: listOf(record({ step: number })),
  tags: maybeListOf(text),
});

it.each<[string, unknown, Read<typeof work> | undefined]>([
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
  ['a record where a list should be', { task_id: 'a', steps: { step: 1 } }, { task_id: 'a', steps: [] }],
  ['further fields', { task_id: 'a', steps: [], more: [null] }, { task_id: 'a', steps: [], more: [null] } as never],
  ['nothing without what makes it usable', { name: 'x' }, undefined],
  ['nothing out of null', null, undefined],
  ['nothing out of a list', [], undefined],
])('reads %s', (_case, value, expected) => {
  expect(read(work, value)).toEqual(expected);
});
