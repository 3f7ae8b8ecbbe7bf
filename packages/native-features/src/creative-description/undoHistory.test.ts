import { createUndoHistory, type Edit, findChangeEnd } from './undoHistory';

const name = (ids: string) => [...ids].map((id, place) => ({ id, displayName: `图片${place + 1}` }));

/** Each change: the text it leads to, how, and when. */
type Change = [text: string, edit: Edit, at: number];

it.each<[string, Change[], string[]]>([
  [
    'typed in one go',
    [
      ['雨', 'typed', 0],
      ['雨夜', 'typed', 400],
      ['雨夜里', 'typed', 800],
    ],
    [''],
  ],
  [
    'typed with a pause',
    [
      ['雨', 'typed', 0],
      ['雨夜', 'typed', 600],
    ],
    ['雨', ''],
  ],
  [
    'deleted right after it was typed',
    [
      ['雨', 'typed', 0],
      ['', 'deleted', 100],
    ],
    ['雨', ''],
  ],
  [
    'pasted twice, quickly',
    [
      ['雨', 'whole', 0],
      ['雨雨', 'whole', 100],
    ],
    ['雨', ''],
  ],
  [
    'typed right after something was pasted',
    [
      ['雨', 'whole', 0],
      ['雨夜', 'typed', 100],
    ],
    ['雨', ''],
  ],
])('what was %s is undone step by step', (_case, changes, expected) => {
  const steps = createUndoHistory('');
  for (const [text, edit, at] of changes) steps.keep(text, [], edit, at);
  const undone: string[] = [];
  for (let text = changes.at(-1)?.[0] ?? ''; steps.canGo(-1); undone.push(text)) text = steps.go(-1, text, []);
  expect(undone).toEqual(expected);
  // And back again.
  let text = undone.at(-1) ?? '';
  while (steps.canGo(1)) text = steps.go(1, text, []);
  expect(text).toBe(changes.at(-1)?.[0]);
});

it('a text that comes back names its pictures as they are called by then, and is never the one that shows', () => {
  const steps = createUndoHistory('');
  steps.keep('看@图片1', name('ab'), 'whole', 0);
  steps.keep('看@图片1和@图片2', name('ab'), 'whole', 0);
  steps.keep('', name('ab'), 'whole', 0);
  expect(steps.go(-1, '', name('b'))).toBe('看和@图片1');
  // The next one differs, but what it had more is gone.
  expect(steps.go(-1, '看', name('b'))).toBe('');
  expect(steps.go(-1, '', name('b'))).toBe('');
});

it.each([
  ['雨停了', '雨夜停了', 2],
  ['雨夜停了', '雨停了', 1],
  ['雨雨', '雨雨雨', 3],
  ['', '雨', 1],
])('from %s to %s ends at %i', (former, text, end) => {
  expect(findChangeEnd(former, text)).toBe(end);
});
