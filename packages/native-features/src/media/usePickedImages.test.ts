import { mergePickedImages } from './usePickedImages';

const images = (ids: string) => [...ids].map((id) => ({ id, uri: `file:///${id}.jpg` }));

it.each([
  ['removes, reorders and adds images', 'abc', 'abc', 'cda', 'cda'],
  ['does not restore an image that was removed from the form', 'b', 'ab', 'cab', 'cb'],
  ['keeps an image that was not preselected', 'ab', 'a', 'c', 'bc'],
  ['adds no image twice', 'ab', '', 'bc', 'abc'],
])('%s', (_case, current, preselected, picked, expected) => {
  const ids = mergePickedImages(images(current), images(preselected), images(picked)).map(({ id }) => id);
  expect(ids.join('')).toBe(expected);
});

it('keeps the URL of an image that has been uploaded since the album opened', () => {
  const uploaded = { id: 'a', uri: 'https://cdn/a.jpg' };
  expect(mergePickedImages([uploaded], images('a'), images('ba'))).toEqual([...images('b'), uploaded]);
});
