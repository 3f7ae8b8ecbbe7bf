import { isAppPath, isExternalUrlAllowed } from './allowedUrls';

it.each([
  ['weixin://', true],
  ['https://pages.test/', true],
  ['tel:10086', true],
  ['/mine', false],
  ['file:///data/user-storage', false],
  // Browsers ignore the tab character.
  ['java\tscript:alert(1)', false],
  [undefined, false],
])('isExternalUrlAllowed(%j) is %s', (url, expected) => {
  expect(isExternalUrlAllowed(url)).toBe(expected);
});

it.each([
  ['/(videoClip)/hight-mix?name=A', true],
  ['mine', true],
  ['/demo1?a=b', false],
  ['/(mine)/upload-comparison', false],
  ['//evil.test/mine', false],
  ['/\\evil.test', false],
  ['https://evil.test', false],
  [' javascript:alert(1)', false],
  ['', false],
  [7, false],
])('isAppPath(%j) is %s', (path, expected) => {
  expect(isAppPath(path)).toBe(expected);
});
