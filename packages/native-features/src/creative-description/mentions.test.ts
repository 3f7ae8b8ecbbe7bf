import { findMentions, updateMentions } from './mentions';

const name = (ids: string) => [...ids].map((id, place) => ({ id, displayName: `图片${place + 1}` }));

it.each([
  ['in one who points', '看@图片2和@图片3', 'ab', [[1, 5, 'b']]],
  ['in one who does not', '图片1跳舞', 'a', [[0, 3, 'a']]],
  [
    'the tenth, which is not the first',
    '图片10图片1',
    'abcdefghij',
    [
      [0, 4, 'j'],
      [4, 7, 'a'],
    ],
  ],
])('finds pictures in a text: %s', (_case, text, ids, found) => {
  expect(findMentions(text, name(ids))).toEqual(found.map(([start, end, assetId]) => ({ start, end, assetId })));
});

it.each([
  ['one is gone', 'b', '看和@图片1，图片1里的湖'],
  ['they change places', 'ba', '看@图片2和@图片1，图片1里的湖'],
  ['another one comes', 'abc', '看@图片1和@图片2，图片2里的湖'],
  ['all are gone', '', '看和，里的湖'],
])('a text follows its pictures when %s', (_case, ids, expected) => {
  expect(updateMentions('看@图片1和@图片2，图片2里的湖', name('ab'), name(ids))).toBe(expected);
});
