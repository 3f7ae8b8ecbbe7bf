import { mergePick } from './usePickedImages';

const images = (ids: string) => [...ids].map((id) => ({ id, uri: `file:///${id}.jpg` }));

it.each([
  ['leaves out, puts in order and adds', 'abc', 'abc', 'cda', 'cda'],
  ['does not bring back what was removed meanwhile', 'b', 'ab', 'cab', 'cb'],
  ['keeps what the album did not know of', 'ab', 'a', 'c', 'bc'],
  ['takes nothing twice', 'ab', '', 'bc', 'abc'],
])('a choice %s', (_case, held, marked, picked, expected) => {
  const ids = mergePick(images(held), images(marked), images(picked)).map(({ id }) => id);
  expect(ids.join('')).toBe(expected);
});

it('a picture that has gone up meanwhile does not go up again', () => {
  const online = { id: 'a', uri: 'https://cdn/a.jpg' };
  expect(mergePick([online], images('a'), images('ba'))).toEqual([...images('b'), online]);
});
