import { findCardsInView } from './cardsInView';

const metrics = { paddingHorizontal: 10, featureCardWidth: 100, featureCardGap: 5, windowWidth: 300 };

it.each([
  ['at its start', 0, 9, [0, 3]],
  ['whose first card ends at the left edge of the screen', 110, 9, [1, 4]],
  ['whose first card is visible by a pixel', 109, 9, [0, 4]],
  ['whose fourth card is visible by a pixel', 26, 9, [0, 4]],
  ['whose fourth card starts at the right edge of the screen', 25, 9, [0, 3]],
  ['at its end', 660, 9, [6, 9]],
  ['pulled beyond its start', -80, 9, [0, 2]],
  ['that is shorter than the screen', 0, 2, [0, 2]],
])('finds the visible cards of a row %s', (_case, offset, count, expected) => {
  const { first, end } = findCardsInView(metrics, offset, count);
  expect([first, end]).toEqual(expected);
});
