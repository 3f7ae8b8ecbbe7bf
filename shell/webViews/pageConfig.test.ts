import { chooseStatusBarStyle, isDarkBackground, parsePageConfig } from './pageConfig';

it.each([
  ['{"statusBarFontDark":true}', 'false', 'dark'],
  ['{"statusBarFontDark":false}', undefined, 'light'],
  ['{"statusBarFontDark":"true"}', 'true', 'inverted'],
  ['{broken', 'true', 'dark'],
  [undefined, 'no', 'light'],
  [undefined, undefined, 'inverted'],
])('config %s and parameter %s give a status bar that is %s', (config, parameter, style) => {
  expect(chooseStatusBarStyle(parsePageConfig(config), parameter)).toBe(style);
});

it.each([
  [' BLACK ', true],
  ['#000', true],
  ['#111111', false],
])('"%s" takes the picture for black: %s', (color, isDark) => {
  expect(isDarkBackground(color)).toBe(isDark);
});
