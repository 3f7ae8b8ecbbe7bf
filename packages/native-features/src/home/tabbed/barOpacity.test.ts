import { getBarOpacity } from './barOpacity';

it.each([
  ['pulled down', -12, 400, 0],
  ['at its top', 0, 0, 0],
  ['scrolled a little', 20, 400, 0.5],
  ['scrolled past a tenth of its banner', 60, 400, 1],
  ['scrolled without a banner', 1, 0, 1],
])('returns the opacity of the bar over a page that is %s', (_case, offset, bannerHeight, opacity) => {
  expect(getBarOpacity(offset, bannerHeight)).toBe(opacity);
});
