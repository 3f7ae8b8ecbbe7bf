import {
  mergeNativeFeaturesTheme,
  resolveNativeFeaturesBackgroundColor,
  resolveNativeFeaturesPageBackgroundSource,
} from './theme';

it.each([
  ['one colour', '#303136', '#303136'],
  ['a gradient', ['red', 'blue'], 'blue'],
  ['an empty gradient', [], '#1A1A1A'],
])('resolves the background colour of %s', (_case, backgroundColor, expected) => {
  expect(resolveNativeFeaturesBackgroundColor(mergeNativeFeaturesTheme({ backgroundColor }))).toBe(expected);
});

const [PAGE, THEME, OVERRIDE] = [1, 2, 3];
it.each([
  ['the page’s image by default', undefined, undefined, PAGE],
  ['the theme’s image instead of the page’s', THEME, undefined, THEME],
  ['the override instead of both', THEME, OVERRIDE, OVERRIDE],
  ['no image when the theme is null', null, undefined, undefined],
  ['no image when the override is null', THEME, null, undefined],
])('uses %s', (_case, pageBackgroundImage, override, expected) => {
  const theme = mergeNativeFeaturesTheme({ pageBackgroundImage });
  expect(resolveNativeFeaturesPageBackgroundSource(theme, PAGE, override)).toBe(expected);
});
