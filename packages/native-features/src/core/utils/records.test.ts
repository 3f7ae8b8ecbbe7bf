import { parseRecord } from './records';

it.each([
  ['a record', '{"faceImg":"a.jpg"}', { faceImg: 'a.jpg' }],
  ['a list', '[1]', {}],
  ['null', 'null', {}],
  ['broken JSON', '{"faceImg":', {}],
  ['no text', undefined, {}],
])('reads %s', (_case, text, expected) => {
  expect(parseRecord(text)).toEqual(expected);
});
