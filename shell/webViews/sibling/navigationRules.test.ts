import { getPageType, resolveOrvoH5Navigation } from './navigationRules';

const PAGES = 'https://pages.test/s/index.html';

it.each([
  [`${PAGES}#/login?from=shop`, true, 'ignore'],
  [`${PAGES}#/login/phone`, false, 'native-login'],
  ['#/login', false, 'native-login'],
  [`${PAGES}#/loginHistory`, false, 'webview'],
  [`${PAGES}?next=/login`, false, 'webview'],
])('%s, signed in: %s, opens %s', (url, loggedIn, expected) => {
  expect(resolveOrvoH5Navigation(url, loggedIn)).toBe(expected);
});

it.each([
  [`${PAGES}#/playDetail?id=1`, 'video'],
  [`${PAGES}#playWxDetail`, 'video'],
  [`${PAGES}#/draw`, 'list'],
  [`${PAGES}#/playDetail?next=/goods-detail`, 'shopProductDetail'],
  [PAGES, 'text'],
])('%s looks like %s', (url, expected) => {
  expect(getPageType(url)).toBe(expected);
});
