import { isFavoriteMaterialType, normalizeMaterialType } from './templateApi';

it.each([
  ['12', 12],
  [-1, -1],
  ['abc', 0],
  [undefined, 0],
])('reads the material type %s as %s', (value, expected) => {
  expect(normalizeMaterialType(value)).toBe(expected);
});

it('recognises the favourites as number and as text', () => {
  expect(['-1', -1, undefined].map(isFavoriteMaterialType)).toEqual([true, true, false]);
});
