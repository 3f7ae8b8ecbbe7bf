import { createUndoHistory, type Edit, findChangeEnd } from './undoHistory';

const createFiles = (ids: string) => [...ids].map((id, index) => ({ id, displayName: `图片${index + 1}` }));

type Change = [text: string, edit: Edit, time: number];

it.each<[string, Change[], string[]]>([
  [
    'typed without a pause',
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
    'pasted twice quickly',
    [
      ['雨', 'other', 0],
      ['雨雨', 'other', 100],
    ],
    ['雨', ''],
  ],
  [
    'typed right after a paste',
    [
      ['雨', 'other', 0],
      ['雨夜', 'typed', 100],
    ],
    ['雨', ''],
  ],
])('undoes and redoes a text that was %s', (_case, changes, expected) => {
  const history = createUndoHistory('');
  for (const [text, edit, time] of changes) history.record(text, [], edit, time);
  const undone: string[] = [];
  for (let text = changes.at(-1)?.[0] ?? ''; history.canStep(-1); undone.push(text)) text = history.step(-1, text, []);
  expect(undone).toEqual(expected);
  let text = undone.at(-1) ?? '';
  while (history.canStep(1)) text = history.step(1, text, []);
  expect(text).toBe(changes.at(-1)?.[0]);
});

it('undoes to the nearest different text with the current file names', () => {
  const history = createUndoHistory('');
  history.record('看@图片1', createFiles('ab'), 'other', 0);
  history.record('看@图片1和@图片2', createFiles('ab'), 'other', 0);
  history.record('', createFiles('ab'), 'other', 0);
  expect(history.step(-1, '', createFiles('b'))).toBe('看和@图片1');
  // Without the removed file, the previous text is 看 too.
  expect(history.step(-1, '看', createFiles('b'))).toBe('');
  expect(history.step(-1, '', createFiles('b'))).toBe('');
});

it.each([
  ['雨停了', '雨夜停了', 2],
  ['雨夜停了', '雨停了', 1],
  ['雨雨', '雨雨雨', 3],
  ['', '雨', 1],
])('a change from %s to %s ends at index %i', (previous, text, end) => {
  expect(findChangeEnd(previous, text)).toBe(end);
});
