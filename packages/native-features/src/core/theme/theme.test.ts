import {
  mergeNativeFeaturesTheme,
  resolveNativeFeaturesBackgroundColor,
  resolveNativeFeaturesPageBackgroundSource,
} from './theme';

it.each([
  ['one colour', '#303136', '#303136'],
  ['a gradient', ['red', 'blue'], 'blue'],
  ['an empty gradient', [], '#1A1A1A'],
])('background colour of %s', (_case, backgroundColor, expected) => {
  expect(resolveNativeFeaturesBackgroundColor(mergeNativeFeaturesTheme({ backgroundColor }))).toBe(expected);
});

const [PAGE, THEME, OWN] = [1, 2, 3];
it.each([
  ['the page’s own picture stands in for a missing one', undefined, undefined, PAGE],
  ['the theme’s picture wins over the page’s', THEME, undefined, THEME],
  ['the override wins over both', THEME, OWN, OWN],
  ['a theme without pictures', null, undefined, undefined],
  ['an override without a picture', THEME, null, undefined],
])('%s', (_case, pageBackgroundImage, override, expected) => {
  const theme = mergeNativeFeaturesTheme({ pageBackgroundImage });
  expect(resolveNativeFeaturesPageBackgroundSource(theme, PAGE, override)).toBe(expected);
});
