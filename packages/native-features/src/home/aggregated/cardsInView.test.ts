import { findCardsInView } from './cardsInView';

const metrics = { paddingHorizontal: 10, featureCardWidth: 100, featureCardGap: 5, windowWidth: 300 };

it.each([
  ['at its start', 0, 9, [0, 3]],
  ['with the first card touching the left edge from outside', 110, 9, [1, 4]],
  ['with the first card a pixel inside', 109, 9, [0, 4]],
  ['with the fourth card a pixel inside', 26, 9, [0, 4]],
  ['with the fourth card touching the right edge from outside', 25, 9, [0, 3]],
  ['at its end', 660, 9, [6, 9]],
  ['pulled beyond its start', -80, 9, [0, 2]],
  ['that is shorter than the screen', 0, 2, [0, 2]],
])('a row %s', (_case, offset, count, expected) => {
  const { first, end } = findCardsInView(metrics, offset, count);
  expect([first, end]).toEqual(expected);
});
