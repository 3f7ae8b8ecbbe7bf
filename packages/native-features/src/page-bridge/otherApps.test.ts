import { isOpenToPages } from './otherApps';

it.each([
  ['weixin://', true],
  ['https://pages.test/', true],
  ['tel:10086', true],
  ['/mine', false],
  ['file:///data/user-storage', false],
  // Browsers read over the tab.
  ['java\tscript:alert(1)', false],
  [undefined, false],
])('a page may open %j: %s', (url, expected) => {
  expect(isOpenToPages(url)).toBe(expected);
});
