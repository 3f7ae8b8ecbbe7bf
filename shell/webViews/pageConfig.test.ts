import { getStatusBarStyle, isDarkBackground, parsePageConfig } from './pageConfig';

it.each([
  ['{"statusBarFontDark":true}', 'false', 'dark'],
  ['{"statusBarFontDark":false}', undefined, 'light'],
  ['{"statusBarFontDark":"true"}', 'true', 'inverted'],
  ['{broken', 'true', 'dark'],
  [undefined, 'no', 'light'],
  [undefined, undefined, 'inverted'],
])('config %s with parameter %s gives a status bar with style %s', (config, parameter, style) => {
  expect(getStatusBarStyle(parsePageConfig(config), parameter)).toBe(style);
});

it.each([
  [' BLACK ', true],
  ['#000', true],
  ['#111111', false],
])('"%s" is a dark background: %s', (color, isDark) => {
  expect(isDarkBackground(color)).toBe(isDark);
});
