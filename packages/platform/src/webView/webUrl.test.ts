import { isOnHost, toWebUrl } from './webUrl';

it.each([
  ['https://pages.test/a?b=1#c', 'https://pages.test/a?b=1#c'],
  ['HTTP://Pages.test', 'http://pages.test/'],
  ['javascript:alert(1)', null],
  ['file:///data/user-storage', null],
  ['data:text/html,hi', null],
  ['/wallet', null],
  [undefined, null],
])('%s becomes %s', (url, expected) => {
  expect(toWebUrl(url)).toBe(expected);
});

it.each([
  ['https://pages.test/wallet', true],
  ['http://PAGES.test:8080', true],
  ['https://pages.test.evil.test', false],
  ['https://pages.test@evil.test', false],
  ['https://evil.test/?pages.test', false],
  ['about:blank', false],
  ['null', false],
])('%s is on pages.test: %s', (url, expected) => {
  expect(isOnHost(url, ['', 'Pages.test'])).toBe(expected);
});
