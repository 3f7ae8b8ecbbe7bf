import { getSectionVisibilities } from './sectionsInView';

it.each([
  ['scrolled to its first section', 0, ['visible', 'visible', 'partial', 'near', 'near', 'far']],
  ['with a header above its sections', -130, ['visible', 'partial', 'near', 'near', 'far', 'far']],
  ['with a fifth of the first section scrolled away', 20, ['visible', 'visible', 'partial', 'near', 'near', 'near']],
  ['with more of the first section scrolled away', 21, ['partial', 'visible', 'partial', 'near', 'near', 'near']],
  ['at its end', 350, ['far', 'near', 'near', 'partial', 'visible', 'visible']],
])('classifies the sections of a home %s', (_case, offset, expected) => {
  expect(getSectionVisibilities([100, 100, 100, 100, 100, 100], offset, 250)).toEqual(expected);
});
