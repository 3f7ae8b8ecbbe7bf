import { isPathOf, isTab, registerPages } from './pageRegistry';

beforeAll(() => registerPages(['(tabs)', '(tabs)/index', '(tabs)/mine', '(voice)', '(voice)/list', 'webview']));

it.each([
  ['/', true],
  ['/(tabs)?verticalOpen=top', true],
  ['/mine', true],
  ['/(tabs)/mine?from=sms', true],
  ['/list', false],
  ['/webview?uri=%2Fmine', false],
])('%s is a tab: %s', (path, expected) => {
  expect(isTab(path)).toBe(expected);
});

it.each([
  ['/(voice)/list?a=1', true],
  ['/list', true],
  ['/(digitalHuman)/list', false],
  ['/webview', false],
])('%s opens the voice list: %s', (path, expected) => {
  expect(isPathOf(path, '/(voice)/list')).toBe(expected);
});
