import { findSectionPlaces } from './sectionsInView';

it.each([
  ['at its start', 0, ['seen', 'seen', 'partly', 'near', 'near', 'away']],
  ['below its header', -130, ['seen', 'partly', 'near', 'near', 'away', 'away']],
  ['with a fifth of the first section scrolled away', 20, ['seen', 'seen', 'partly', 'near', 'near', 'near']],
  ['with a little more than that', 21, ['partly', 'seen', 'partly', 'near', 'near', 'near']],
  ['at its end', 350, ['away', 'near', 'near', 'partly', 'seen', 'seen']],
])('the sections of a home %s', (_case, top, expected) => {
  expect(findSectionPlaces([100, 100, 100, 100, 100, 100], top, 250)).toEqual(expected);
});
